/** In a browser no host closes the root: the member would stay on a page that is over. */
export async function leaveRoot(): Promise<void> {
  window.location.replace(window.location.pathname);
}
