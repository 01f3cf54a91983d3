// Where tests run that need neither a phone nor a page of their own.
const { TestEnvironment } = require("jest-environment-node");

// A process that ends by itself first hands its memory back piece by piece. That can take longer than
// Jest waits for its workers, and it would tell of tests that left something open.
process.once("beforeExit", () => process.exit());

/** Node gives these to its own world only. Without them Playwright can't click within a frame. */
const MISSING = ["dispose", "asyncDispose"];

module.exports = class NodeEnvironment extends TestEnvironment {
  constructor(...given) {
    super(...given);
    for (const name of MISSING) {
      Object.defineProperty(this.global.Symbol, name, { value: Symbol[name] });
    }
  }
};
