import type { BaseModel } from "../client/model/BaseModel";

type FieldOf<Value> = Exclude<keyof Value, keyof BaseModel>;

/**
 * What the service sends where the client reads the given record. Every field may be left out; a
 * flag is always true or false, since one number in a flag's place makes the client drop the whole
 * answer.
 */
export type Answer<Value> = unknown extends Value
  ? unknown
  : Value extends (infer Element)[]
    ? Answer<Element>[]
    : Value extends object
      ? { [Field in FieldOf<Value>]?: Answer<Exclude<Value[Field], null>> }
      : Value;
