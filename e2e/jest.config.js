const base = require('../jest.config');

module.exports = {
  ...base,
  rootDir: '..',
  roots: ['<rootDir>/e2e'],
  testPathIgnorePatterns: ['/node_modules/'],
  globalSetup: '<rootDir>/e2e/setUpRun.js',
  testEnvironment: 'node',
  setupFilesAfterEnv: [],
  // No test needs real time to pass: this only ends one that hangs.
  testTimeout: 600_000,
};
