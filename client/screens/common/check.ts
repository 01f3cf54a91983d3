/** Turns a "no" into an error, for calls that the server may refuse without one. */
export function check(isTaken: boolean): void {
  if (!isTaken) {
    throw new Error("The server has refused");
  }
}
