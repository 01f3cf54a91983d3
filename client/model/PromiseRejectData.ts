import { record } from "./BaseModel";
import { ErrorCode } from "./ErrorCode";
import { listOf, untyped } from "./fieldTypes";

/** What a refused call of the host or of the server says about itself. */
export class PromiseRejectData extends record("PromiseRejectData", () => ({
  code: ErrorCode,
  errorCodes: listOf(String),
  message: String,
  data: untyped(),
  productId: Number,
  itemId: String,
})) {}
