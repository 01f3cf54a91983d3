import { noteWriting } from "./noteWriting";

function addField(text = ""): HTMLInputElement {
  const field = document.body.appendChild(document.createElement("input"));
  field.value = text;
  return field;
}

test("a member has begun to write once the text has changed, not when a field gets the focus", () => {
  const field = addField("A message to many");
  const hasWritten = noteWriting();
  field.focus();
  expect(hasWritten()).toBe(false);
  field.value = "A message to many more";
  expect(hasWritten()).toBe(true);
  // A text that was sent by the keyboard's own key leaves the field empty, with the focus in it.
  field.value = "";
  expect(hasWritten()).toBe(false);

  const next = addField();
  next.focus();
  expect(hasWritten()).toBe(false);
  next.value = "H";
  expect(hasWritten()).toBe(true);
  next.blur();
  expect(hasWritten()).toBe(false);
});
