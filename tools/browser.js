// Finds the Chromium for the tests, or installs it: on Debian, as root.
const { execFileSync, spawnSync } = require("node:child_process");
const { giveUp } = require("./setup");

const MISSING = "The browser tests need Chromium: install it, or name its path in CHROMIUM.";
const NAMES = ["chromium", "chromium-browser", "google-chrome", "chrome"];

function findBrowser() {
  if (process.env.CHROMIUM) {
    return process.env.CHROMIUM;
  }
  for (const name of NAMES) {
    const found = spawnSync("sh", ["-c", `command -v ${name}`], { encoding: "utf8" });
    if (found.status === 0) {
      return found.stdout.trim();
    }
  }
  return null;
}

function ensureBrowser() {
  const found = findBrowser();
  if (found) {
    return found;
  }
  const mayInstall = process.getuid?.() === 0 && spawnSync("apt-get", ["--version"]).status === 0;
  if (mayInstall) {
    console.log("Installing Chromium for the browser tests ...");
    const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
    try {
      execFileSync("apt-get", ["update", "-qq"], { stdio: "inherit", env });
      execFileSync("apt-get", ["install", "-y", "-qq", "chromium"], {
        stdio: ["ignore", "ignore", "inherit"],
        env,
      });
    } catch {
      // The message below says what to do.
    }
  }
  return findBrowser() ?? giveUp(MISSING);
}

/** For tests: without a browser, they fail with this one sentence. */
function requireBrowser() {
  const found = findBrowser();
  if (!found) {
    throw new Error(MISSING);
  }
  return found;
}

module.exports = { ensureBrowser, requireBrowser };
