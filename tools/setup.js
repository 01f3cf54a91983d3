// What `npm start`, `npm run dev` and `npm test` need before they can begin.
// Runs before anything is installed, so it uses nothing but Node itself.
const { spawn, spawnSync } = require("node:child_process");
const { createHash } = require("node:crypto");
const fs = require("node:fs");
const path = require("node:path");
const { speedUpStart } = require("./speedUpStart");

const ROOT = path.resolve(__dirname, "..");
const BROWSER_BUILD = path.join(ROOT, "dist");
const PHONE_BUILD = path.join(ROOT, ".cache", "phones");
const INSTALL_MARK = path.join(ROOT, "node_modules", ".installed-from");
const BUILD_SOURCES = [
  "client",
  "public",
  "resources/images",
  "index.ts",
  "app.json",
  "babel.config.js",
  "metro.config.js",
  "package-lock.json",
  "tools/compressScripts.js",
  "tools/speedUpStart.js",
];

const LOOK_FOR_NPM_EVERY_MS = 250;

/** Without these, Expo's command line waits for the network. */
const OFFLINE = { EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" };

/** Ends the program with one sentence that says all the reader needs. */
function giveUp(sentence) {
  console.error(sentence);
  process.exit(1);
}

function run(command, args, options = {}) {
  const done = spawnSync(command, args, {
    cwd: ROOT,
    stdio: "inherit",
    ...options,
    env: { ...process.env, ...OFFLINE, ...options.env },
  });
  return done.status === 0;
}

/** The path of a command that an installed package brings. */
function tool(name) {
  return path.join(ROOT, "node_modules", ".bin", name);
}

function readMark(file) {
  try {
    return fs.readFileSync(file, "utf8");
  } catch {
    return null;
  }
}

function installPackages() {
  const wanted = createHash("sha256")
    .update(fs.readFileSync(path.join(ROOT, "package-lock.json")))
    .update(process.versions.modules)
    .digest("hex");
  if (readMark(INSTALL_MARK) === wanted) {
    return;
  }
  console.log("Installing packages (about a minute, only when they have changed) ...");
  // "ci" first deletes all packages, even if something is running with them.
  const command = fs.existsSync(path.join(ROOT, "node_modules")) ? "install" : "ci";
  if (!run("npm", [command, "--no-audit", "--no-fund", "--loglevel=error"])) {
    giveUp("The packages could not be installed: see npm's message above, then try again.");
  }
  fs.writeFileSync(INSTALL_MARK, wanted);
}

/** One text that changes whenever a file that goes into the build changes. */
function fingerprint(sources) {
  const hash = createHash("sha256");
  const visit = (relative) => {
    const file = path.join(ROOT, relative);
    const stat = fs.statSync(file, { throwIfNoEntry: false });
    if (!stat) {
      return;
    }
    if (stat.isDirectory()) {
      for (const name of fs.readdirSync(file).sort()) {
        visit(path.join(relative, name));
      }
    } else {
      hash.update(`${relative}\n${stat.size}\n${stat.mtimeMs}\n`);
    }
  };
  for (const source of sources) {
    visit(source);
  }
  return hash.digest("hex");
}

/** Makes a build, unless there is one that was made from the same files. */
function build(what, target, options, finish = () => {}) {
  const mark = path.join(target, ".built-from");
  const wanted = fingerprint(BUILD_SOURCES);
  if (readMark(mark) === wanted) {
    return;
  }
  console.log(`Building the app for ${what} ...`);
  // Built beside the old one and swapped in whole, so that nobody is served half a build.
  const fresh = path.join(ROOT, ".cache", `fresh-build-${process.pid}`);
  const args = ["export", "--output-dir", fresh, ...options];
  // Expo would list every file; its errors are enough.
  const stdio = ["ignore", "ignore", "inherit"];
  if (!run(tool("expo"), args, { env: { CI: "1" }, stdio })) {
    giveUp(`The build for ${what} failed: see the message above.`);
  }
  finish(fresh);
  fs.rmSync(target, { recursive: true, force: true });
  fs.renameSync(fresh, target);
  fs.writeFileSync(mark, wanted);
}

function buildForBrowser() {
  build("the browser", BROWSER_BUILD, ["--platform", "web"], (fresh) => {
    speedUpStart(fresh);
    if (!run(process.execPath, [path.join(__dirname, "compressScripts.js"), fresh])) {
      giveUp("The scripts could not be compressed: see the message above.");
    }
  });
}

/** The phones' scripts stay plain text, so that Node can run them, too. */
function buildForPhones() {
  const platforms = ["--platform", "android", "--platform", "ios"];
  build("phones", PHONE_BUILD, [...platforms, "--no-bytecode"]);
}

/** The path of the script that `buildForPhones` has made for "android" or "ios". */
function phoneScript(system) {
  const folder = path.join(PHONE_BUILD, "_expo", "static", "js", system);
  return path.join(
    folder,
    fs.readdirSync(folder).find((name) => name.endsWith(".js")),
  );
}

/** Ends this program when npm ends, since npm doesn't pass on the signal that has ended it. */
function endWithNpm() {
  const npm = process.ppid;
  if (!process.env.npm_lifecycle_event) {
    return;
  }
  setInterval(() => process.ppid !== npm && process.exit(), LOOK_FOR_NPM_EVERY_MS).unref();
}

/** Starts a program that lives until this one ends, and ends this one when it ends by itself. */
function keepRunning(command, args, options = {}) {
  const child = spawn(command, args, {
    cwd: ROOT,
    stdio: "inherit",
    ...options,
    env: { ...process.env, ...OFFLINE, ...options.env },
  });
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) {
    process.on(signal, () => child.kill(signal));
  }
  process.on("exit", () => child.kill());
  endWithNpm();
  child.on("exit", (code) => process.exit(code ?? 0));
  return child;
}

module.exports = {
  BROWSER_BUILD,
  ROOT,
  buildForBrowser,
  buildForPhones,
  giveUp,
  installPackages,
  keepRunning,
  phoneScript,
  run,
  tool,
};
