type Field = HTMLInputElement | HTMLTextAreaElement;

/**
 * The text of the field has to have changed. The focus alone isn't
 * enough: after a dialog has closed, it returns to a field by itself.
 */
export function noteWriting(): () => boolean {
  const fields = document.querySelectorAll<Field>("input, textarea");
  const texts = new Map([...fields].map((field) => [field, field.value]));
  return () => {
    const field = document.querySelector<Field>(":is(input, textarea):focus");
    return field !== null && field.value !== "" && field.value !== texts.get(field);
  };
}
