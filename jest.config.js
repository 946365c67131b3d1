module.exports = {
  // Several people run tests on one machine, and a worker takes 1 GB on average; `npm test` uses every core.
  maxWorkers: 2,
  // A worker with a larger heap is replaced before its next test file, so that two runs on every core fit into 24 GB.
  workerIdleMemoryLimit: '700MB',
  // The app prints much; `--silent=false` shows it.
  silent: true,
  // Only ends a test that hangs, also on a busy machine. SEEDS is the number of cases in tests with random ones.
  testTimeout: 300_000 + 15_000 * Number(process.env.SEEDS ?? 20),
  // A worker full of tests takes a while to free its memory; Jest would complain after half a second.
  workerGracefulExitTimeout: 10_000,
  cacheDirectory: '<rootDir>/node_modules/.cache/jest',
  testMatch: ['**/*.test.{ts,tsx}'],
  testPathIgnorePatterns: ['/node_modules/', '/dist/', '<rootDir>/e2e/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/content/out/'],
  testSequencer: './scripts/jest/sequencer.js',
  testEnvironment: './scripts/jest/environment.js',
  testEnvironmentOptions: {customExportConditions: ['browser']},
  setupFilesAfterEnv: ['<rootDir>/src/testing/setup.ts'],
  transform: {'\\.[mc]?[jt]sx?$': 'babel-jest'},
  transformIgnorePatterns: [
    '/node_modules/(?!(@?react-native|@react-navigation|@sbaiahmed1|@apollo|@noble|qr)([-/]|$))',
  ],
  moduleFileExtensions: ['web.tsx', 'web.ts', 'web.js', 'tsx', 'ts', 'js', 'mjs', 'jsx', 'json'],
  resolver: '<rootDir>/scripts/jest/resolver.js',
};
