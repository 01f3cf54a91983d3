const fieldInUse = () => document.querySelector<HTMLInputElement>(":is(input, textarea):focus");

/** Also tells of who goes on with a text. */
export function noteWriting(): () => boolean {
  const before = fieldInUse();
  const text = before?.value;
  return () => {
    const now = fieldInUse();
    return now !== null && (now !== before || now.value !== text);
  };
}
