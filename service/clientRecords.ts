const MODEL_FOLDER = "../client/model";

interface ClientModel {
  records: Record<string, unknown>;
  read(type: unknown, value: unknown): unknown;
  write(type: unknown, value: unknown): unknown;
}

/**
 * The path is a variable, so that TypeScript doesn't follow the import: client and service are
 * checked with different settings.
 */
async function clientModel(): Promise<ClientModel> {
  const [records, { Parser }] = await Promise.all([
    import(`${MODEL_FOLDER}/index`),
    import(`${MODEL_FOLDER}/Parser`),
  ]);
  return { records, read: Parser.fromValueToType, write: Parser.fromTypeToValue };
}

/**
 * What is left of an answer once the client has read it into its record: "Person", "[Person]" for a
 * list or "{Person}" for a map. Only fields that the client knows by name and type come through.
 */
export async function asClientReads(type: string, answer: unknown): Promise<unknown> {
  const { records, read, write } = await clientModel();
  const record = records[type.replace(/\W/g, "")];
  if (!record) {
    throw new Error(`The client has no ${type}`);
  }
  const declared = type.startsWith("[")
    ? [Array, record]
    : type.startsWith("{")
      ? [Object, record]
      : record;
  return write(declared, read(declared, answer));
}
