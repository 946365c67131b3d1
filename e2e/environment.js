/**
 * Hands `share` to the test files as the global `shareDevices`, which `prepareDevices` calls.
 */
const {TestEnvironment} = require('jest-environment-node');
const {share} = require('./browser');

module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    this.global.shareDevices = share;
  }
};
