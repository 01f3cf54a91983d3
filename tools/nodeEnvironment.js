// The environment of tests that need neither a simulated phone nor a simulated browser.
const { TestEnvironment } = require("jest-environment-node");

// Ends the process at once. By itself, it would first free its memory piece by piece. That can take
// longer than Jest waits for its workers, and Jest would warn of tests that left something open.
process.once("beforeExit", () => process.exit());

/**
 * Node has these symbols only in its own world, not in that of
 * the tests. Without them Playwright can't click within a frame.
 */
const MISSING = ["dispose", "asyncDispose"];

module.exports = class NodeEnvironment extends TestEnvironment {
  constructor(...given) {
    super(...given);
    for (const name of MISSING) {
      Object.defineProperty(this.global.Symbol, name, { value: Symbol[name] });
    }
  }
};
