/**
 * Runs the tests under e2e on the base settings, with their own environment and run set-up.
 */
const base = require('../jest.config');

module.exports = {
  ...base,
  rootDir: '..',
  roots: ['<rootDir>/e2e'],
  testPathIgnorePatterns: ['/node_modules/'],
  globalSetup: '<rootDir>/e2e/setUpRun.js',
  testEnvironment: '<rootDir>/e2e/environment.js',
  setupFilesAfterEnv: [],
};
