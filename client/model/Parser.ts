export class Parser {
  static fromValueToType(type: unknown, value: unknown): unknown {
    return [type, value];
  }

  static fromTypeToValue(type: unknown, value: unknown): unknown {
    return [type, value];
  }
}
