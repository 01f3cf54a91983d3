/*
 * Compares the picture paths listed in the table with the files in the images folder, so a missing
 * file and an unlisted one both fail the test.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

/** Icons of the app itself come in one size, all other pictures in three. */
const SINGLE = /^app\/|\.json$/;

test("the table of pictures and the shipped files are the same", () => {
  const table = readFileSync(join(__dirname, "art/pictures.tsv"), "utf8").trim().split("\n");
  const listed = table
    .slice(1)
    .map((row) => row.slice(0, row.indexOf("\t")))
    .flatMap((path) =>
      SINGLE.test(path)
        ? [path]
        : ["", "@2x", "@3x"].map((density) => path.replace(/\.\w+$/, `${density}$&`)),
    );
  const folder = join(__dirname, "images");
  const shipped = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name).slice(folder.length + 1));
  expect(shipped.sort()).toEqual(listed.sort());
});
