// Where tests run that need neither a phone nor a page of their own.
const { TestEnvironment } = require("jest-environment-node");

// A process that ends by itself first hands its memory back piece by piece. That can take longer than
// Jest waits for its workers, and it would tell of tests that left something open.
process.once("beforeExit", () => process.exit());

module.exports = TestEnvironment;
