const NodeEnvironment = require("../tools/nodeEnvironment");

/** Calls `onFailure` of a test file, if there is one, while the pages of a failed test are open. */
module.exports = class BrowserEnvironment extends NodeEnvironment {
  async handleTestEvent({ name, test }) {
    if (name === "test_fn_failure") {
      await this.global.onFailure?.(test.name);
    }
  }
};
