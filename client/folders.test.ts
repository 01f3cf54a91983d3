/*
 * Reads the sources as text and checks which folder imports from which, so that dependencies run
 * one way. Three of the tests share one search, `findFaults`, and differ in the rule they hand to
 * it; an empty list passes.
 */
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";

/** Each folder may know itself and the ones before it. */
const ORDER = [
  "platform",
  "model",
  "translations",
  "core",
  "api",
  "ui/theme",
  "ui/images",
  "ui/kit",
  "dialogs",
  "rules",
  "controllers",
  "screens",
  "app",
];

/**
 * Only relative paths in double quotes match, so packages are left out.
 */
const IMPORT = /\b(?:from|import|import\()\s*"(\.[^"]+)"/g;

const placeOf = (path: string) => ORDER.findIndex((folder) => path.startsWith(`${folder}/`));

const sourcesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((file) =>
    /(?<!\.test)\.tsx?$/.test(file),
  );

/** The imports that the rule forbids; paths are told from the folder on. */
function findFaults(folder: string, isForbidden: (file: string, imported: string) => boolean) {
  return sourcesIn(folder).flatMap((file) =>
    [...readFileSync(join(folder, file), "utf8").matchAll(IMPORT)]
      .map(([, path = ""]) => join(dirname(file), path))
      .filter((imported) => isForbidden(file, imported))
      .map((imported) => `${file} imports ${imported}`),
  );
}

test("every folder has its place in the order", () => {
  // A folder missing from `ORDER` gets -1, which is later than nothing, so imports from it would
  // slip past the next test.
  expect(sourcesIn(__dirname).filter((file) => placeOf(file) < 0)).toEqual([]);
});

test("no file imports from a folder after its own", () => {
  // The added slash lets an import of a folder itself, such as `core`, find its place.
  const isLater = (file: string, imported: string) => placeOf(`${imported}/`) > placeOf(file);
  expect(findFaults(__dirname, isLater)).toEqual([]);
});

test("no feature imports from another one: what they share is in `screens/common`", () => {
  const featureOf = (path: string) => /^screens\/(\w+)\//.exec(path)?.[1];
  const isOther = (file: string, imported: string) =>
    file.startsWith("screens/") &&
    ![undefined, "common", featureOf(file)].includes(featureOf(imported));
  expect(findFaults(__dirname, isOther)).toEqual([]);
});

test("the app and the embedded service import nothing from each other", () => {
  // A joined path that still begins with `..` has left the folder; only `../resources/` may be
  // reached.
  const isOutside = (_file: string, imported: string) => /^\.\.(?!\/resources\/)/.test(imported);
  expect(findFaults(__dirname, isOutside)).toEqual([]);
  expect(findFaults(join(__dirname, "../service"), isOutside)).toEqual([]);
});
