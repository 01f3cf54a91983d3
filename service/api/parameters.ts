/*
 * Checks the parameters of a call against the shape that its method declares, and converts them on
 * the way. `Readers` ties each kind to a TypeScript type, `Parameters` works out the handler's
 * types from it, and `read` does the matching conversion on real values, so a new kind needs an
 * entry in both. A reader gives undefined for a value that it can't accept, which `readParameters`
 * turns into a refusal.
 */
import { refuseAsBroken } from "./refusal";

interface Readers {
  text: string;
  number: number;
  flag: boolean;
  map: Record<string, unknown>;
  numbers: number[];
  list: unknown[];
  any: unknown;
}
type Kind = keyof Readers;

/** Parameter names with their kinds; "?" marks one that may be missing or null and is then null. */
export type Shape = Record<string, Kind | `${Kind}?`>;

/**
 * The shape `{ id: "number", text: "text?" }` becomes `{ id: number; text: string | null }`.
 */
export type Parameters<S extends Shape> = {
  [Name in keyof S]: S[Name] extends Kind
    ? Readers[S[Name]]
    : S[Name] extends `${infer K extends Kind}?`
      ? Readers[K] | null
      : never;
};

function toNumber(value: unknown): number | undefined {
  if (typeof value === "number") {
    return value;
  }
  // Ids that the client declares as text arrive as digits.
  return typeof value === "string" && /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : undefined;
}

export function isMap(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

const read: { [K in Kind]: (value: unknown) => Readers[K] | undefined } = {
  text: (value) =>
    typeof value === "string" ? value : typeof value === "number" ? String(value) : undefined,
  number: toNumber,
  flag: (value) => (typeof value === "boolean" ? value : undefined),
  map: (value) => (isMap(value) ? value : undefined),
  // One bad entry spoils the list: `["7", 8]` gives `[7, 8]`, but `["7", "x"]` gives undefined.
  numbers: (value) => {
    if (!Array.isArray(value)) {
      return undefined;
    }
    const numbers = value.map(toNumber);
    return numbers.every((each) => each !== undefined) ? numbers : undefined;
  },
  list: (value) => (Array.isArray(value) ? value : undefined),
  any: (value) => value,
};

export function readParameters<S extends Shape>(
  shape: S,
  sent: Record<string, unknown>,
): Parameters<S> {
  const unknown = Object.keys(sent).find((name) => !Object.hasOwn(shape, name));
  if (unknown !== undefined) {
    refuseAsBroken(`Unknown parameter ${unknown}`);
  }
  const values: Record<string, unknown> = {};
  for (const [name, kind] of Object.entries(shape)) {
    const isOptional = kind.endsWith("?");
    // A missing name, null and undefined all end up as null; 0, false and an empty text count as
    // sent.
    const value = Object.hasOwn(sent, name) ? (sent[name] ?? null) : null;
    if (value === null) {
      if (!isOptional) {
        refuseAsBroken(`Missing parameter ${name}`);
      }
      values[name] = null;
      continue;
    }
    const understood = read[(isOptional ? kind.slice(0, -1) : kind) as Kind](value);
    if (understood === undefined) {
      refuseAsBroken(`Parameter ${name} is not a ${kind}`);
    }
    values[name] = understood;
  }
  return values as Parameters<S>;
}
