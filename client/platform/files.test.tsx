/*
 * Runs shared steps on files and compares their answers with the expected ones. The order counts:
 * the folder is filled before it is looked into.
 */
import {
  changeNotes,
  FOLDER_AS_FILLED,
  fillFolder,
  lookIntoFolder,
  NOTES_AS_CHANGED,
  readLetters,
  writeLetters,
} from "./twinSteps";

test("files behave on a phone as they do in Node and in browsers", async () => {
  await fillFolder();
  expect(await lookIntoFolder()).toEqual(FOLDER_AS_FILLED);
  expect(await changeNotes()).toEqual(NOTES_AS_CHANGED);
  await writeLetters("replaced", "ab", 10);
  expect(await readLetters("replaced", 1)).toEqual(["10 b"]);
});
