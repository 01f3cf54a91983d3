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

const IMPORT = /\b(?:from|import|import\()\s*"(\.[^"]+)"/g;

const placeOf = (path: string) => ORDER.findIndex((folder) => path.startsWith(`${folder}/`));

const files = readdirSync(__dirname, { recursive: true, encoding: "utf8" }).filter((file) =>
  /(?<!\.test)\.tsx?$/.test(file),
);

test("every folder has its place in the order", () => {
  expect(files.filter((file) => placeOf(file) < 0)).toEqual([]);
});

test("no file imports from a folder after its own", () => {
  const faults = files.flatMap((file) =>
    [...readFileSync(join(__dirname, file), "utf8").matchAll(IMPORT)]
      .map(([, path = ""]) => join(dirname(file), path))
      .filter((path) => placeOf(`${path}/`) > placeOf(file))
      .map((path) => `${file} imports ${path}`),
  );
  expect(faults).toEqual([]);
});

test("the app and the embedded service know each other from their calls only", () => {
  const root = dirname(__dirname);
  const faults = ["client", "service"].flatMap((side) =>
    readdirSync(join(root, side), { recursive: true, encoding: "utf8" })
      .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
      .flatMap((file) =>
        [...readFileSync(join(root, side, file), "utf8").matchAll(IMPORT)]
          .map(([, path = ""]) => join(side, dirname(file), path))
          .filter((path) => !`${path}/`.startsWith(`${side}/`))
          .map((path) => `${side}/${file} imports ${path}`),
      ),
  );
  expect(faults).toEqual([]);
});
