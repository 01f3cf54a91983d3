/**
 * Exports a function that starts the browser build and returns its result.
 */
const { buildForBrowser } = require("../tools/setup");

module.exports = () => buildForBrowser();
