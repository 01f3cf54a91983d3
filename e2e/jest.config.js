// The running app, served by the embedded service.
const plugins = ["@babel/plugin-transform-typescript", "@babel/plugin-transform-modules-commonjs"];

module.exports = {
  rootDir: "..",
  // So that they can be run by themselves.
  globalSetup: "<rootDir>/e2e/build.js",
  testMatch: ["<rootDir>/e2e/**/*.test.ts"],
  testEnvironment: "<rootDir>/tools/nodeEnvironment.js",
  moduleFileExtensions: ["ts", "js", "json"],
  // Nothing but the types is taken away: functions are handed to the page as they are written.
  transform: { "\\.ts$": ["babel-jest", { configFile: false, plugins }] },
  testTimeout: 180_000,
  maxWorkers: 3,
};
