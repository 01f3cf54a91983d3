import { BaseModel } from "./BaseModel";

function kindOf(value: unknown): string {
  if (Array.isArray(value)) {
    return "array";
  }
  return value instanceof BaseModel
    ? (value.constructor as typeof BaseModel).getName()
    : typeof value;
}

/**
 * A value that doesn't fit its declared type. On its way up, each list, map and record adds its own
 * name: nobody has to keep track of the path while all goes well.
 */
export class Misfit {
  private readonly trace: (string | number)[];

  constructor(
    private readonly problem: string,
    typeName: string,
  ) {
    this.trace = [typeName];
  }

  static of(typeName: string, value: unknown): Misfit {
    return new Misfit(`Given value is not ${typeName} but ${kindOf(value)}`, typeName);
  }

  /**
   * Adds to the path of a misfit, and hands back the failure to be thrown on. Any other failure
   * stays as it is.
   */
  static leaving(typeName: string, key: string | number, failure: unknown): unknown {
    if (failure instanceof Misfit) {
      failure.trace.push(key, typeName);
    }
    return failure;
  }

  toError(): Error {
    return new Error(`${this.problem} \n(trace: ${this.trace.reverse().join(".")})`);
  }
}
