import { spawnSync } from "node:child_process";
import { devNull } from "node:os";
import { join } from "node:path";

const ROOT = join(__dirname, "../..");
const OPTIONS = [
  "--bundle",
  "--format=esm",
  "--packages=external",
  "--resolve-extensions=.web.tsx,.web.ts,.tsx,.ts",
  "--loader:.jpg=empty",
  "--loader:.png=empty",
  "--log-level=warning",
  `--outfile=${devNull}`,
];

// The compiler checks imports against the files for phones only, and the bundler checks none.
test("browsers have everything that the app imports from a platform module", () => {
  const esbuild = join(ROOT, "node_modules/.bin/esbuild");
  const { stderr } = spawnSync(esbuild, ["index.ts", ...OPTIONS], { cwd: ROOT, encoding: "utf8" });
  expect(stderr).toBe("");
});
