/** What the app starts with when no host application hands it a link; phones always have one. */
export function startProperties(): { readonly deepLinking?: string } {
  return {};
}
