import { BaseEnum } from "./BaseEnum";
import { BaseModel } from "./BaseModel";
import { type FieldType, isUntyped, type Missing, type ValueOf } from "./fieldTypes";
import { Misfit } from "./Misfit";

interface JsonMap {
  [key: string]: unknown;
}
/** Converts one value that is neither null nor absent. */
type Convert = (value: unknown) => unknown;
type ConverterOf = (type: unknown) => Convert;

const isMap = (value: unknown): value is JsonMap =>
  typeof value === "object" && !Array.isArray(value);

export const isRecordType = (type: unknown): type is typeof BaseModel =>
  typeof type === "function" && type.prototype instanceof BaseModel;

const toText: Convert = (value) => {
  if (typeof value === "string") {
    return value;
  }
  if (typeof value === "number") {
    return String(value);
  }
  throw Misfit.of("String", value);
};

const toNumber: Convert = (value) => {
  if (typeof value === "number") {
    return value;
  }
  // What follows a second point is dropped: "1.2.3" reads as 1.2.
  if (typeof value === "string" && /^-?[.\d]+$/.test(value)) {
    return Number.parseFloat(value);
  }
  throw Misfit.of("Number", value);
};

const toFlag: Convert = (value) => {
  if (typeof value === "boolean") {
    return value;
  }
  throw Misfit.of("Boolean", value);
};

function enumerationConverter(type: BaseEnum<string>): Convert {
  return (value) => {
    if (type.isValid(value)) {
      return value;
    }
    throw typeof value === "string"
      ? new Misfit(`Given value '${value}' is invalid for ${type.getName()}`, type.getName())
      : Misfit.of(type.getName(), value);
  };
}

/** The server may send the entries of a profile as one map instead of a list. */
function toList(value: unknown, elementType: unknown): readonly unknown[] {
  if (Array.isArray(value)) {
    return value;
  }
  const splits = isRecordType(elementType) && elementType.getName() === "ProfileDetailEntry";
  if (!splits || !isMap(value)) {
    throw Misfit.of("Array", value);
  }
  return Object.entries(value).map((entry) => Object.fromEntries([entry]));
}

function listConverter(elementType: unknown, converterOf: ConverterOf): Convert {
  const convert = elementType === undefined ? undefined : converterOf(elementType);
  return (value) => {
    const list = toList(value, elementType);
    if (!convert) {
      throw new Misfit("Type of Array requires a subtype", "Array");
    }
    const result: unknown[] = [];
    try {
      for (const element of list) {
        result.push(element == null ? element : convert(element));
      }
      return result;
    } catch (failure) {
      throw Misfit.leaving("Array", result.length, failure);
    }
  };
}

function mapConverter(elementType: unknown, converterOf: ConverterOf): Convert {
  const convert = elementType === undefined ? undefined : converterOf(elementType);
  return (value) => {
    // The server writes an empty map as an empty list.
    const map = Array.isArray(value) && value.length === 0 ? {} : value;
    if (!isMap(map)) {
      throw Misfit.of("Object", value);
    }
    if (!convert) {
      return map;
    }
    const entries: [string, unknown][] = [];
    let key = "";
    try {
      for (key of Object.keys(map)) {
        const element = map[key];
        entries.push([key, element == null ? element : convert(element)]);
      }
    } catch (failure) {
      throw Misfit.leaving("Object", key, failure);
    }
    // Unlike an assignment, this keeps a key "__proto__" as the plain key that it is.
    return Object.fromEntries(entries);
  };
}

function unknownType(type: unknown): Convert {
  const name = typeof type === "function" ? type.name : typeof type;
  return () => {
    throw new Misfit(`Unknown type ${name} given`, name);
  };
}

/** Moves the given fields of one object to another and converts them on the way. */
type MoveFields = (from: JsonMap, to: JsonMap) => void;

function fieldMover(type: typeof BaseModel, converterOf: ConverterOf): MoveFields {
  const fields = Object.entries(type.typeOfProperty).map(([name, fieldType]) => ({
    name,
    convert: converterOf(fieldType),
  }));
  return (from, to) => {
    let current = "";
    try {
      for (const { name, convert } of fields) {
        const value = from[name];
        if (value != null) {
          current = name;
          to[name] = convert(value);
        }
      }
    } catch (failure) {
      throw Misfit.leaving(type.getName(), current, failure);
    }
  };
}

/**
 * One direction of the converter. Records differ by direction, everything else converts alike.
 * A record type is prepared once, when its first record comes: types may lead back to themselves.
 */
function direction(
  recordConverter: (type: typeof BaseModel, moveFields: MoveFields) => Convert,
): ConverterOf {
  const prepared = new Map<typeof BaseModel, Convert>();
  const ofRecord =
    (type: typeof BaseModel): Convert =>
    (value) => {
      let convert = prepared.get(type);
      if (!convert) {
        convert = recordConverter(type, fieldMover(type, converterOf));
        prepared.set(type, convert);
      }
      return convert(value);
    };
  const converterOf: ConverterOf = (type) => {
    const [form, elementType] = Parser.getTypeAndSubtype(type);
    if (form === String) {
      return toText;
    }
    if (form === Number) {
      return toNumber;
    }
    if (form === Boolean) {
      return toFlag;
    }
    if (form === Array) {
      return listConverter(elementType, converterOf);
    }
    if (form === Object) {
      return mapConverter(elementType, converterOf);
    }
    if (isRecordType(form)) {
      return ofRecord(form);
    }
    if (form instanceof BaseEnum) {
      return enumerationConverter(form);
    }
    return isUntyped(form) ? (value) => value : unknownType(form);
  };
  return converterOf;
}

const readerOf = direction((type, moveFields) => (value) => {
  if (!isMap(value)) {
    throw Misfit.of(type.getName(), value);
  }
  const record: BaseModel = new type();
  moveFields(value, record as unknown as JsonMap);
  return record;
});

const writerOf = direction((type, moveFields) => (value) => {
  if (!(value instanceof type)) {
    throw Misfit.of(type.getName(), value);
  }
  const written: JsonMap = {};
  moveFields(value as unknown as JsonMap, written);
  return written;
});

function convertWith(converterOf: ConverterOf, type: unknown, value: unknown): unknown {
  if (value == null) {
    return value;
  }
  try {
    return converterOf(type)(value);
  } catch (failure) {
    throw failure instanceof Misfit ? failure.toError() : failure;
  }
}

/** Turns plain JSON values into typed ones and back, as their declared type tells. */
export class Parser {
  static fromValueToType<Type extends FieldType, Value>(
    type: Type,
    value: Value,
  ): ValueOf<Type> | Missing<Value>;
  static fromValueToType(type: unknown, value: unknown): unknown {
    return convertWith(readerOf, type, value);
  }

  static fromTypeToValue(type: FieldType, value: unknown): unknown {
    return convertWith(writerOf, type, value);
  }

  static fromJsonStringToType<Type extends FieldType>(
    type: Type,
    text: string | null | undefined,
  ): ValueOf<Type> | null {
    if (text == null) {
      throw new Error("Invalid json given to convert to value");
    }
    const value: object | null = JSON.parse(text);
    return Parser.fromValueToType(type, value);
  }

  static fromTypeToJsonString(type: FieldType, value: unknown): string {
    if (value === undefined) {
      throw new Error("Invalid value given to convert to json");
    }
    return JSON.stringify(Parser.fromTypeToValue(type, value));
  }

  /** The element type is absent for whatever is no list or map, or holds elements of any kind. */
  static getTypeAndSubtype(type: unknown): readonly [type: unknown, subtype: unknown] {
    return Array.isArray(type) ? [type[0], type[1]] : [type, undefined];
  }
}
