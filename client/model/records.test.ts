/*
 * Fills each record exported by the index with sample values, sends it through JSON and expects an
 * equal record back. The samples are built from the declared field types, so a new record is
 * covered once the index exports it.
 */
import { BaseEnum } from "./BaseEnum";
import { BaseModel } from "./BaseModel";
import { isUntyped } from "./fieldTypes";
import * as model from "./index";

type RecordType = typeof BaseModel;

/**
 * `BaseModel` itself is left out, because its prototype is not an instance of itself.
 */
const isRecord = (type: unknown): type is RecordType =>
  typeof type === "function" && type.prototype instanceof BaseModel;

/** A value of the type, with every field filled down to the last. */
function sampleOf(type: unknown): unknown {
  if (type === String) {
    return "text";
  }
  if (type === Number) {
    return 42;
  }
  if (type === Boolean) {
    // False rather than true, so that a check for truthiness that drops values would show up.
    return false;
  }
  if (type instanceof BaseEnum) {
    return Object.keys(type.getValues()).pop();
  }
  if (isUntyped(type)) {
    return { free: ["data", 1] };
  }
  if (Array.isArray(type)) {
    // A pair starting with `Array` is a list, any other a map: a list of numbers gives [42], a map
    // of texts { key: "text" }.
    return type[0] === Array ? [sampleOf(type[1])] : { key: sampleOf(type[1]) };
  }
  if (!isRecord(type)) {
    throw new Error(`No field can have the type ${type}`);
  }
  // The recursion ends only while no record contains itself, directly or through others.
  const fields = Object.entries(type.typeOfProperty);
  return Object.assign(
    new type(),
    Object.fromEntries(fields.map(([field, fieldType]) => [field, sampleOf(fieldType)])),
  );
}

test("every record can be written and read again without losing a field", () => {
  for (const type of Object.values(model).filter(isRecord)) {
    const sample = sampleOf(type);
    const sent = JSON.stringify(type.toJson(sample));
    // Catches a field that is written and read under the same wrong name, which the comparison
    // below would miss. The order of the keys counts too.
    expect(Object.keys(JSON.parse(sent))).toEqual(Object.keys(type.typeOfProperty));
    expect(type.fromJson(JSON.parse(sent) as unknown)).toEqual(sample);
  }
});
