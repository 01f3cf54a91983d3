import { isConnectionFailure } from "./isConnectionFailure";
import { NativeError } from "./NativeError";

/** Whether the server has said no. Any other failure leaves open whether it did what was asked. */
export const isRefusal = (error: unknown): error is NativeError =>
  error instanceof NativeError && !isConnectionFailure(error);
