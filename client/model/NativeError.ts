import type { PromiseRejectData } from "./PromiseRejectData";

/** A refusal as it comes from outside: nothing about it is certain. */
type Rejection = { readonly [Field in keyof PromiseRejectData | "stack"]?: unknown };

/** The server writes 0 or nothing where no product or item is concerned. */
function idOrAbsent(value: unknown): number | string | undefined {
  return (typeof value === "number" || typeof value === "string") && value ? value : undefined;
}

/**
 * A refusal by the server or by the host. A call that failed on its way (no network, an answer that
 * can't be read) raises another error, which has no `code`.
 */
export class NativeError extends Error {
  name = "NativeError";
  data?: unknown;
  productId?: number | string;
  itemId?: number | string;
  errorCodes?: readonly string[];

  /** The code is one of `ErrorCode`, or the host's own. */
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }

  static createFromError(rejection: Rejection): NativeError {
    const { code, message, stack, data, errorCodes } = rejection;
    const error = new NativeError(String(code), String(message));
    if (typeof stack === "string") {
      error.stack = stack;
    }
    error.data = data || undefined;
    error.productId = idOrAbsent(rejection.productId);
    error.itemId = idOrAbsent(rejection.itemId);
    error.errorCodes = Array.isArray(errorCodes) ? errorCodes.map(String) : undefined;
    return error;
  }
}
