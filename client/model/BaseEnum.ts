/** A closed set of texts, each reached as a constant of its own name. */
export class BaseEnum<Value extends string> {
  private readonly values: { readonly [Name in Value]: Name };

  constructor(
    private readonly name: string,
    names: readonly Value[],
  ) {
    this.values = Object.freeze(
      Object.fromEntries(names.map((value) => [value, value])),
    ) as typeof this.values;
  }

  getName(): string {
    return this.name;
  }

  /** Every value under its own name, in declaration order. */
  getValues(): { readonly [Name in Value]: Name } {
    return this.values;
  }

  isValid(value: unknown): value is Value {
    return typeof value === "string" && Object.hasOwn(this.values, value);
  }
}

export function enumeration<Value extends string>(
  name: string,
  names: readonly Value[],
): BaseEnum<Value> & { readonly [Name in Value]: Name } {
  const type = new BaseEnum(name, names);
  return Object.assign(type, type.getValues());
}
