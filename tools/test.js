// `npm test`: sets everything up, then checks everything that can be checked on one machine.
require("./requireNode");
const fs = require("node:fs");
const path = require("node:path");
const { ROOT, buildForBrowser, installPackages, run, tool } = require("./setup");

const ANDROID_BUILD = path.join(ROOT, ".cache", "android");

installPackages();
const { ensureBrowser } = require("./browser");
const browser = ensureBrowser();

/** Phones, Node and the browser know different globals, so each has its own settings. */
const TYPED_PROJECTS = [".", "service", "e2e"];

const steps = [
  ["format and lint", () => run(tool("biome"), ["ci", "--error-on-warnings", "."])],
  ["types", () => TYPED_PROJECTS.every((project) => run(tool("tsc"), ["--noEmit", "-p", project]))],
  ["unit and component tests", () => run(tool("jest"), [], { env: { CHROMIUM: browser } })],
  [
    "the Android bundle with its bytecode",
    () =>
      run(tool("expo"), ["export", "--platform", "android", "--output-dir", ANDROID_BUILD], {
        env: { CI: "1" },
      }),
  ],
  ["the browser build", () => buildForBrowser() ?? true],
  [
    "browser tests",
    () => run(tool("jest"), ["--config", "e2e/jest.config.js"], { env: { CHROMIUM: browser } }),
  ],
];

const failed = [];
for (const [name, check] of steps) {
  const started = Date.now();
  console.log(`\n== ${name}`);
  const passed = check();
  console.log(
    `== ${name}: ${passed ? "passed" : "FAILED"} (${Math.round((Date.now() - started) / 1000)} s)`,
  );
  if (!passed) failed.push(name);
}
fs.rmSync(ANDROID_BUILD, { recursive: true, force: true });

if (failed.length) console.log(`\nFailed: ${failed.join(", ")}.`);
console.log(`\n${steps.length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length ? 1 : 0);
