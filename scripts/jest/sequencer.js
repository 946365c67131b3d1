// @ts-check
const {default: Sequencer} = require('@jest/test-sequencer');

/** Small files with long tests. */
const long = /e2e\/firstLesson|src\/service\/UserData|src\/Navigator\/routes|src\/App\/randomScreens/;

/**
 * The longest tests start first, so that no worker has to finish one alone. Jest orders tests that it hasn't run before
 * by the size of their files.
 */
module.exports = class extends Sequencer {
  /** @param {Parameters<Sequencer['sort']>[0]} tests */
  async sort(tests) {
    return (await super.sort(tests)).sort((a, b) => Number(long.test(b.path)) - Number(long.test(a.path)));
  }
};
