// The running app, served by the embedded service.
const plugins = ["@babel/plugin-transform-typescript", "@babel/plugin-transform-modules-commonjs"];

module.exports = {
  rootDir: "..",
  // Makes the build, so that these tests can be run by themselves.
  globalSetup: "<rootDir>/e2e/build.js",
  testMatch: ["<rootDir>/e2e/**/*.test.ts"],
  testEnvironment: "<rootDir>/e2e/BrowserEnvironment.js",
  moduleFileExtensions: ["ts", "js", "json"],
  // Only the types are removed: tests send functions to
  // the page, which doesn't have the compiler's helpers.
  transform: { "\\.ts$": ["babel-jest", { configFile: false, plugins }] },
  testTimeout: 180_000,
  maxWorkers: 3,
};
