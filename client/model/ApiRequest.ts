import { record } from "./BaseModel";
import { mapOf, untyped } from "./fieldTypes";

/** One call of a server method, its parameters already written as plain JSON values. */
export class ApiRequest extends record("ApiRequest", () => ({
  method: String,
  params: mapOf(untyped()),
  /** File name to path on the device; the server takes one file. */
  files: mapOf(String),
})) {}
