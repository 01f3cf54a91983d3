/** Loads the app's own files again, and returns whether it does. Those of a phone are installed. */
export function reloadApp(): boolean {
  return false;
}
