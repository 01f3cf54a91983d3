/**
 * A page that has stood open since before a release asks for files that are gone. Without a
 * connection it stays, since the browser would have nothing to show in its place.
 */
export function reloadApp(): boolean {
  if (!navigator.onLine) {
    return false;
  }
  window.location.reload();
  return true;
}
