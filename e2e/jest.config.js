// The running app in a real browser, served by the embedded service.
module.exports = {
  rootDir: "..",
  testMatch: ["<rootDir>/e2e/**/*.test.ts"],
  testEnvironment: "node",
  moduleFileExtensions: ["ts", "tsx", "js", "json"],
  transform: { "\\.tsx?$": "babel-jest" },
  testTimeout: 60_000,
  maxWorkers: 3,
};
