/** No host has mounted the root here. Without this the member would stay on a page that is over. */
export async function leaveRoot(): Promise<void> {
  window.location.replace(window.location.pathname);
}
