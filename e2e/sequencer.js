const {default: Sequencer} = require('@jest/test-sequencer');

const isLesson = ({path}) => path.includes('firstLesson');

/**
 * The longest tests start first, so that no worker has to finish one alone. Jest goes by the size of the files if it
 * hasn't run them before, but those of the first lessons are small.
 */
module.exports = class extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((a, b) => isLesson(b) - isLesson(a));
  }
};
