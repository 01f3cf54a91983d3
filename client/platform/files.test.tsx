import {
  changeNotes,
  FOLDER_AS_FILLED,
  fillFolder,
  lookIntoFolder,
  NOTES_AS_CHANGED,
  readLetters,
  writeLetters,
} from "./twinSteps";

test("keeps files on a phone as everywhere", async () => {
  await fillFolder();
  expect(await lookIntoFolder()).toEqual(FOLDER_AS_FILLED);
  expect(await changeNotes()).toEqual(NOTES_AS_CHANGED);
  await writeLetters("replaced", "ab", 10);
  expect(await readLetters("replaced", 1)).toEqual(["10 b"]);
});
