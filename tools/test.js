// `npm test`: sets everything up, then checks everything that can be checked on one machine.
require("./requireNode");
const path = require("node:path");
const { ROOT, buildForBrowser, installPackages, run, tool } = require("./setup");

const ANDROID_BUILD = path.join(ROOT, ".cache", "android");

installPackages();
const { ensureBrowser } = require("./browser");
const browser = ensureBrowser();

/** Phones, Node and the browser know different globals, so each has its own settings. */
const TYPED_PROJECTS = [".", "service", "e2e"];

function exportForAndroid(...options) {
  const args = ["export", "--platform", "android", "--output-dir", ANDROID_BUILD, ...options];
  // It lists every picture; the errors are enough.
  return run(tool("expo"), args, { env: { CI: "1" }, stdio: ["ignore", "ignore", "inherit"] });
}

/** They keep the whole machine busy, and only what hangs has to end. */
function runUnitTests() {
  return run(tool("jest"), [], { env: { CHROMIUM: browser, PATIENCE_MS: "40000" } });
}

function runBrowserTests(...options) {
  const args = ["--config", "e2e/jest.config.js", ...options];
  return run(tool("jest"), args, { env: { CHROMIUM: browser } });
}

const steps = [
  ["format and lint", () => run(tool("biome"), ["ci", "--error-on-warnings", "."])],
  ["types", () => TYPED_PROJECTS.every((project) => run(tool("tsc"), ["--noEmit", "-p", project]))],
  ["unit and component tests", runUnitTests],
  // The browser tests run the plain one, as a phone's host application would.
  ["the Android bundle with its bytecode", () => exportForAndroid()],
  ["the Android bundle as plain script", () => exportForAndroid("--no-bytecode")],
  ["the browser build", () => buildForBrowser() ?? true],
  ["browser tests", () => runBrowserTests("--testPathIgnorePatterns", "speed")],
  // By itself, since it measures times.
  ["the speed of the start", () => runBrowserTests("--testPathPattern", "speed")],
];

const failed = [];
for (const [name, check] of steps) {
  const started = Date.now();
  console.log(`\n== ${name}`);
  const passed = check();
  console.log(
    `== ${name}: ${passed ? "passed" : "FAILED"} (${Math.round((Date.now() - started) / 1000)} s)`,
  );
  if (!passed) {
    failed.push(name);
  }
}

if (failed.length) {
  console.log(`\nFailed: ${failed.join(", ")}.`);
}
console.log(`\n${steps.length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length ? 1 : 0);
