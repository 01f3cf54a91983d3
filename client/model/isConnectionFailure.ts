import { NetworkError } from "../platform/networkError";
import type { ErrorCode } from "./ErrorCode";
import { NativeError } from "./NativeError";

/** The codes of the server and the host for a missing connection. */
const CODES: readonly string[] = [
  "ERROR_NO_NETWORK",
  "ERROR_NETWORK_ERROR",
  "VanduErrorInternetConnectionLost",
  "VanduErrorNoInternetConnection",
  "VanduErrorNoNetwork",
  "VanduErrorTimeout",
] satisfies ErrorCode[];

/** Whether something failed for want of a connection, which says nothing about app or account. */
export function isConnectionFailure(error: unknown): boolean {
  return (
    error instanceof NetworkError || (error instanceof NativeError && CODES.includes(error.code))
  );
}
