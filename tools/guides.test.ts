/*
 * Checks that what the guides put in backticks still exists in the repository. At load, it lists
 * the paths once and collects the words of the scripts among them. The tests then pull names out
 * of each guide by pattern and look them up in these two collections.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const ROOT = join(__dirname, "..");
const FOLDERS = ["client", "e2e", "resources/art", "service", "tools"];

const NAMED_FILE = /`(?:\.\.\/)?([\w./-]+\.(?:json|md|js|tsv|tsx?))`/g;
const NAMED_FOLDER = /`([\w/]+\/)`/g;
/** What follows the last point: `Presenter.action`, `Utils.isAndroid()`. */
const NAMED_CODE = /`(?:\w+\.)?([A-Za-z]\w*)(?:\(\))?`/g;
/** The phones' projects, which are there only after `npx expo prebuild`. */
const WRITTEN_LATER = ["android/", "ios/"];

const files = [
  ...readdirSync(ROOT),
  ...FOLDERS.flatMap((folder) =>
    readdirSync(join(ROOT, folder), { recursive: true, encoding: "utf8" })
      .filter((path) => !path.includes("node_modules"))
      .map((path) => `${folder}/${path}`),
  ),
];

/**
 * Words from comments and strings count too, so a name passes as soon as a listed script mentions
 * it.
 */
const words = new Set(
  files
    .filter((path) => /\.(?:js|tsx?)$/.test(path))
    .flatMap((path) => readFileSync(join(ROOT, path), "utf8").match(/\w+/g) ?? []),
);

const namesIn = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, name = ""]) => name);

test.each(["README.md", "CONTRIBUTING.md"])(
  "%s names only files and folders that exist",
  (guide) => {
    const text = readFileSync(join(ROOT, guide), "utf8");
    const folders = namesIn(text, NAMED_FOLDER).filter((name) => !WRITTEN_LATER.includes(name));
    // `tools/` is looked up as `tools`, since the list holds folders without a closing slash.
    const named = [...namesIn(text, NAMED_FILE), ...folders.map((name) => name.slice(0, -1))];
    // Without this, a pattern that no longer matches anything would let the test pass.
    expect(named.length).toBeGreaterThan(0);
    // A guide may leave out the first folders of a path.
    expect(named.filter((name) => !files.some((path) => `/${path}`.endsWith(`/${name}`)))).toEqual(
      [],
    );
  },
);

test.each(["README.md", "CONTRIBUTING.md"])("%s names only code that exists", (guide) => {
  const named = namesIn(readFileSync(join(ROOT, guide), "utf8"), NAMED_CODE);
  expect(named.length).toBeGreaterThan(0);
  expect(named.filter((name) => !words.has(name))).toEqual([]);
});
