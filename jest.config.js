module.exports = {
  // Several people run tests on one machine, and each worker takes up to 1 GB; `npm test` uses every core.
  maxWorkers: 2,
  // The app prints much; `--silent=false` shows it.
  silent: true,
  // Above the limit of `waitFor` in the set-up file. Only idle time counts (jest.io.js).
  testTimeout: 90_000,
  // A worker full of tests takes a while to free its memory; Jest would complain after half a second.
  workerGracefulExitTimeout: 10_000,
  cacheDirectory: '<rootDir>/node_modules/.cache/jest',
  testMatch: ['**/*.test.{ts,tsx}'],
  testPathIgnorePatterns: ['/node_modules/', '/dist/', '<rootDir>/e2e/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/content/out/'],
  testSequencer: './jest.sequencer.js',
  testEnvironment: './jest.environment.js',
  testEnvironmentOptions: {customExportConditions: ['browser']},
  setupFilesAfterEnv: ['<rootDir>/src/testing/setup.ts'],
  transform: {'\\.[mc]?[jt]sx?$': 'babel-jest'},
  transformIgnorePatterns: [
    '/node_modules/(?!(@?react-native|@react-navigation|@sbaiahmed1|@apollo|@noble|qr)([-/]|$))',
  ],
  moduleFileExtensions: ['web.tsx', 'web.ts', 'web.js', 'tsx', 'ts', 'js', 'mjs', 'jsx', 'json'],
  resolver: '<rootDir>/jest.resolver.js',
  moduleNameMapper: {
    '^react$': '<rootDir>/jest.react.js',
    '\\.(png|jpg|mp3)$': '<rootDir>/jest.asset.js',
    '/mockedRequestAnimationFrame\\.js$': '<rootDir>/jest.frames.js',
  },
};
