// `npm start`: sets everything up, then serves the app with the embedded service.
require("./requireNode");
const { buildForBrowser, installPackages, keepRunning } = require("./setup");

installPackages();
buildForBrowser();
keepRunning(process.execPath, ["--import", "tsx", "service/main.ts"]);
