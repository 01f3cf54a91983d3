// `npm run dev`: the app with the embedded service, reloading on every save.
require("./requireNode");
const { createServer } = require("node:net");
const { installPackages, keepRunning, tool } = require("./setup");

function freePort() {
  return new Promise((resolve, reject) => {
    const probe = createServer();
    probe.once("error", reject);
    probe.listen(0, "127.0.0.1", () => {
      const { port } = probe.address();
      probe.close(() => resolve(port));
    });
  });
}

async function main() {
  installPackages();
  const port = await freePort();
  keepRunning(tool("expo"), ["start", "--web", "--localhost", "--port", String(port)], {
    // The page tells the browser where the service is.
    // The file `.env.development` is only for phones.
    env: { BROWSER: "none", EXPO_NO_DOTENV: "1" },
    stdio: ["ignore", "inherit", "inherit"],
  });
  const build = `http://localhost:${port}`;
  keepRunning(process.execPath, [
    ...["--import", "tsx", "service/main.ts"],
    ...["--control", "--build-type=debug", `--build=${build}`],
  ]);
}

main();
