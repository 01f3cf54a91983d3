import { isConnectionFailure } from "./isConnectionFailure";
import { NativeError } from "./NativeError";

/** The server has said no. Any other failure leaves open whether it has done what was asked. */
export const isRefusal = (error: unknown): error is NativeError =>
  error instanceof NativeError && !isConnectionFailure(error);
