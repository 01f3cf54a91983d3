import {
  FOLDER_AS_FILLED,
  fillFolder,
  lookIntoFolder,
  readLetters,
  writeLetters,
} from "./twinSteps";

test("keeps files on a phone as everywhere", async () => {
  await fillFolder();
  expect(await lookIntoFolder()).toEqual(FOLDER_AS_FILLED);
  await writeLetters("replaced", "ab", 10);
  expect(await readLetters("replaced", 1)).toEqual(["10 b"]);
});
