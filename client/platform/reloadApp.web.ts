/**
 * A page that was opened before a release may ask for files that are gone by now. Without
 * a connection it isn't reloaded, since the browser could show nothing in its place.
 */
export function reloadApp(): boolean {
  if (!navigator.onLine) {
    return false;
  }
  window.location.reload();
  return true;
}
