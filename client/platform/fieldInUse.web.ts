/**
 * Reads the browser's focus; anything but an input or textarea gives null.
 */
export function fieldInUse(): unknown {
  const { activeElement } = document;
  return activeElement?.matches("input, textarea") ? activeElement : null;
}
