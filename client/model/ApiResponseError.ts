import type { ErrorCode } from "./ErrorCode";

/** An answer that arrived as a success, but tells of a refusal. */
export class ApiResponseError extends Error {
  name = "ApiResponseError";
  code: ErrorCode | "" = "";
  errorCodes: ErrorCode[] = [];
  data: unknown = [];
  /** The server method that was called. */
  call = "";
  productId: unknown = 0;
  itemId: unknown = 0;
}
