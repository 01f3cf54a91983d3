import type { BaseModel } from "./BaseModel";
import type { FieldType, Missing, ValueOf } from "./fieldTypes";
import { NativeError } from "./NativeError";
import { isRecordType, Parser } from "./Parser";

/** Records reach the host as JSON text. */
type HostValue<Type> = Type extends abstract new () => BaseModel ? string : ValueOf<Type>;

/** What happens to the arguments, the answer and the failure of every typed call of the host. */
export class NativeCallProcessor {
  static processArgument<Type extends FieldType, Value>(
    type: Type,
    value: Value,
  ): HostValue<Type> | Missing<Value>;
  static processArgument(type: FieldType, value: unknown): unknown {
    const written = Parser.fromTypeToValue(type, value);
    return isRecordType(type) && written != null ? JSON.stringify(written) : written;
  }

  /** The host answers in JSON text. */
  static processResult<Type extends FieldType>(type: Type, raw: unknown): ValueOf<Type> | null {
    return raw == null
      ? NativeCallProcessor.noResult()
      : Parser.fromJsonStringToType(type, String(raw));
  }

  static noResult(): null {
    console.debug(
      "[DANGER] Response was nil on one of your calls. Return an empty JSON object if intended",
    );
    return null;
  }

  /** Only what has a code and a message is a refusal; everything else stays as it was raised. */
  static processError(error: unknown): unknown {
    const isRefusal =
      error instanceof Object &&
      "code" in error &&
      "message" in error &&
      Boolean(error.code && error.message);
    return isRefusal ? NativeError.createFromError(error) : error;
  }
}
