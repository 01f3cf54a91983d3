type Field = HTMLInputElement | HTMLTextAreaElement;

/**
 * Also tells of who goes on with a text. The text counts, not the focus alone, which returns to a field some
 * milliseconds after a dialog has closed.
 */
export function noteWriting(): () => boolean {
  const fields = document.querySelectorAll<Field>("input, textarea");
  const texts = new Map([...fields].map((field) => [field, field.value]));
  return () => {
    const field = document.querySelector<Field>(":is(input, textarea):focus");
    return field !== null && field.value !== "" && field.value !== texts.get(field);
  };
}
