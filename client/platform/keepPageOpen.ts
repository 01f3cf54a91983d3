/** A phone lets an app finish what it has begun. */
export function keepPageOpen(): () => void {
  return () => {};
}
