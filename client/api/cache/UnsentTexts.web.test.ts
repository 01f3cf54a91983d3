/*
 * Checks what becomes of texts that can't be stored: the page holds them and asks before it
 * closes, until they are stored or forgotten. The second test starts with the writer that the
 * first has left.
 */
import { forgetUnstored, setWriter, UnsentTexts } from "./UnsentTexts";

const TEXT = "Who likes long walks by the sea?";

/** Whether the browser would ask before it closes the page. */
const asks = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

test("a text that a full browser can't store lasts as long as the page, which asks before it closes", () => {
  // Has to come before storage is made to fail, since this writes a note too.
  setWriter(1);
  jest.spyOn(console, "error").mockImplementation();
  const full = jest.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("The quota has been exceeded");
  });
  new UnsentTexts().set("draft", TEXT);
  new UnsentTexts().set("comment", TEXT);
  expect(new UnsentTexts().get("draft")).toBe(TEXT);
  new UnsentTexts().set("comment", "");
  expect(asks()).toBe(true);

  full.mockRestore();
  new UnsentTexts().set("draft", `${TEXT} I do`);
  expect(asks()).toBe(false);
  expect(new UnsentTexts().get("draft")).toBe(`${TEXT} I do`);
});

test("a text that can't be stored isn't shown to the next member", () => {
  // Made before the writer changes, so it still belongs to member 1: its late text is held in
  // memory and not written.
  const texts = new UnsentTexts();
  setWriter(2);
  texts.set("late", TEXT);
  expect(asks()).toBe(true);
  forgetUnstored();
  expect(asks()).toBe(false);
  expect(new UnsentTexts().get("late")).toBeNull();
});
