/** Phones let the app end what it has begun. */
export function keepPageOpen(): () => void {
  return () => {};
}
