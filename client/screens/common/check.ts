/** For calls of which a server also says no without an error. */
export function check(isTaken: boolean): void {
  if (!isTaken) {
    throw new Error("The server has refused");
  }
}
