import { ErrorCode } from "./ErrorCode";
import { NativeError } from "./NativeError";

/** The member has signed out, or another has signed in: nobody waits for the outcome any longer. */
export class SessionEndedError extends NativeError {
  constructor() {
    super(ErrorCode.ERROR_UNAUTHORIZED, "The member has signed out");
  }
}
