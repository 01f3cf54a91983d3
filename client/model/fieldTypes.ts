import type { BaseEnum } from "./BaseEnum";
import type { BaseModel } from "./BaseModel";

/** Any JSON value, or a local one such as a callback; `T` is what the code takes it for. */
interface Untyped<T = unknown> {
  readonly untyped: true;
  readonly value?: T;
}

type ListOf<Element> = readonly [ArrayConstructor, Element];
type MapOf<Element> = readonly [ObjectConstructor, Element];

/** Everything that a field, an argument or an answer can be declared as. */
export type FieldType =
  | StringConstructor
  | NumberConstructor
  | BooleanConstructor
  | (abstract new () => BaseModel)
  | BaseEnum<string>
  | ListOf<unknown>
  | MapOf<unknown>
  | ObjectConstructor
  | Untyped;

/** The TypeScript type of the values that a declared type stands for. */
export type ValueOf<Type> = Type extends StringConstructor
  ? string
  : Type extends NumberConstructor
    ? number
    : Type extends BooleanConstructor
      ? boolean
      : Type extends ListOf<infer Element>
        ? ValueOf<Element>[]
        : Type extends MapOf<infer Element>
          ? { [key: string]: ValueOf<Element> }
          : Type extends ObjectConstructor
            ? { [key: string]: unknown }
            : Type extends abstract new () => infer Model
              ? Model
              : Type extends BaseEnum<infer Value>
                ? Value
                : Type extends Untyped<infer Value>
                  ? Value
                  : never;

/** What a conversion answers for a missing value: null for null, undefined for undefined. */
export type Missing<Value> = unknown extends Value
  ? null | undefined
  : Extract<Value, null | undefined>;

const UNTYPED: Untyped<never> = { untyped: true };

// The helpers take any element: were it held to `FieldType` here, the compiler could not work out
// records that name each other.
export const listOf = <Element>(element: Element): ListOf<Element> => [Array, element];
export const mapOf = <Element>(element: Element): MapOf<Element> => [Object, element];
export const untyped = <T = unknown>(): Untyped<T> => UNTYPED;
export const isUntyped = (type: unknown): boolean => type === UNTYPED;
