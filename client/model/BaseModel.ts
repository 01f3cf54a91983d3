import type { FieldType, Missing, ValueOf } from "./fieldTypes";
import { Parser } from "./Parser";

interface FieldTable {
  readonly [field: string]: unknown;
}

/** The base of all records that travel to the server or to the host: they have declared fields. */
export class BaseModel {
  static getName(): string {
    return "BaseModel";
  }

  /** The declared fields with their types, in declaration order. */
  static get typeOfProperty(): FieldTable {
    return {};
  }

  static getTypeOfProperty(field: string): unknown {
    return Object.hasOwn(this.typeOfProperty, field) ? this.typeOfProperty[field] : undefined;
  }

  static fromJson<Model, Value>(
    this: abstract new () => Model,
    value: Value,
  ): Model | Missing<Value>;
  static fromJson<Type extends FieldType, Value>(
    value: Value,
    type: Type,
  ): ValueOf<Type> | Missing<Value>;
  static fromJson(value: unknown, type: FieldType = this): unknown {
    return Parser.fromValueToType(type, value);
  }

  static toJson(value: unknown, type: FieldType = this): unknown {
    return Parser.fromTypeToValue(type, value);
  }

  /** The same field values in a new record; lists, maps and nested records are shared. */
  clone(): this {
    return Object.assign(Object.create(Object.getPrototypeOf(this)), this);
  }
}

type Fields<Table> = { -readonly [Field in keyof Table]: ValueOf<Table[Field]> | null };
type Statics = { [Name in Exclude<keyof typeof BaseModel, "prototype">]: (typeof BaseModel)[Name] };
type RecordType<Table, Local> = Statics & (new () => BaseModel & Fields<Table> & Partial<Local>);

/** The TypeScript types of fields that code keeps on a record, but that never leave the device. */
interface LocalOnly<Local> {
  readonly local?: Local;
}
export const localOnly = <Local>(): LocalOnly<Local> => ({});

/**
 * The class of a record with the given fields. The table is asked for at first use, so that
 * records may name each other whichever file loads first.
 */
export function record<Table, Local = unknown>(
  name: string,
  declare: () => Table,
  _local?: LocalOnly<Local>,
): RecordType<Table, Local>;
export function record(name: string, declare: () => FieldTable): typeof BaseModel {
  let table: FieldTable | undefined;
  let fields: readonly string[] | undefined;
  return class extends BaseModel {
    static getName() {
      return name;
    }

    static get typeOfProperty() {
      table ??= { ...declare() };
      return table;
    }

    constructor() {
      super();
      fields ??= Object.keys(new.target.typeOfProperty);
      const record = this as unknown as { [field: string]: unknown };
      for (const field of fields) {
        record[field] = null;
      }
    }
  };
}
