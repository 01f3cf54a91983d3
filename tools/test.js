// `npm test`: sets everything up, then checks everything that can be checked on one machine.
require("./requireNode");
const { devNull } = require("node:os");
const path = require("node:path");
const {
  buildForBrowser,
  buildForPhones,
  installPackages,
  phoneScript,
  run,
  tool,
} = require("./setup");

/** Where the compiler of the phones' engine lies in its package. */
const COMPILER_FOLDERS = { darwin: "osx-bin", linux: "linux64-bin", win32: "win64-bin" };

installPackages();
const { ensureBrowser } = require("./browser");
ensureBrowser();

/** Phones, Node and browsers have different globals, so each has its own TypeScript settings. */
const TYPED_PROJECTS = [".", "service", "e2e"];

/**
 * Compiles the script as a host application does. The
 * phones' engine doesn't know all that Node knows.
 */
function compileForPhone(system) {
  const compilers = path.dirname(require.resolve("hermes-compiler/package.json"));
  const compiler = path.join(compilers, "hermesc", COMPILER_FOLDERS[process.platform], "hermesc");
  return run(compiler, ["-emit-binary", "-O0", "-w", "-out", devNull, phoneScript(system)]);
}

/**
 * These tests keep the whole machine busy, so they may wait long: only one that hangs has to fail.
 */
function runUnitTests() {
  return run(tool("jest"), [], { env: { PATIENCE_MS: "40000" } });
}

function runBrowserTests(...options) {
  return run(tool("jest"), ["--config", "e2e/jest.config.js", ...options]);
}

const failedInBrowser = "npx jest --config e2e/jest.config.js --onlyFailures";

/** Each with the command that shows its failures alone. */
const steps = [
  [
    "format and lint",
    () => run(tool("biome"), ["check", "--error-on-warnings", "."]),
    "npm run format",
  ],
  [
    "types",
    () => TYPED_PROJECTS.every((project) => run(tool("tsc"), ["--noEmit", "-p", project])),
    "npx tsc --noEmit -p . (or service, or e2e)",
  ],
  ["unit and component tests", runUnitTests, "npx jest --onlyFailures"],
  ["the builds for phones", () => buildForPhones() ?? true],
  ["their bytecode", () => ["android", "ios"].every(compileForPhone)],
  ["the browser build", () => buildForBrowser() ?? true],
  ["browser tests", () => runBrowserTests("--testPathIgnorePatterns", "speed"), failedInBrowser],
  // By itself, since it measures times.
  ["the speed of the start", () => runBrowserTests("--testPathPattern", "speed"), failedInBrowser],
];

const failed = [];
for (const [name, check, command] of steps) {
  const started = Date.now();
  console.log(`\n== ${name}`);
  const passed = check();
  console.log(
    `== ${name}: ${passed ? "passed" : "FAILED"} (${Math.round((Date.now() - started) / 1000)} s)`,
  );
  if (!passed) {
    failed.push(command ? `${name}. Only that: ${command}` : name);
  }
}

for (const failure of failed) {
  console.log(`\nFailed: ${failure}`);
}
console.log(`\n${steps.length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length ? 1 : 0);
