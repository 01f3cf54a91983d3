// `npm run bench`: how much the converter and the text lookups cost, as ratios of one run, and how
// smoothly the app moves on a slow phone.
const { buildSync } = require("esbuild");
const path = require("node:path");
const { ensureBrowser } = require("../browser");
const { ROOT, buildForBrowser, run } = require("../setup");

const BUNDLE = path.join(ROOT, ".cache", "bench.js");

// As in the tests, the platform is Node's own twin of each module.
buildSync({
  entryPoints: [path.join(__dirname, "ratios.ts")],
  outfile: BUNDLE,
  bundle: true,
  platform: "node",
  alias: { "react-native": "react-native-web" },
  resolveExtensions: [".node.ts", ".ts", ".tsx", ".js", ".json"],
  define: { "process.env.NODE_ENV": '"production"' },
  logLevel: "error",
});
require(BUNDLE);

buildForBrowser();
ensureBrowser();
run(process.execPath, ["--import", "tsx", "tools/bench/smoothness.ts"]);
