const {inlineRequiresPlugin} = require('metro-transform-plugins');

/** Loads an imported module at the first use of its names, as Metro does by default. */
const inlineRequires = () => ({
  plugins: [
    babel => {
      const {exit} = inlineRequiresPlugin(babel).visitor.Program;
      // These modules register with the test runner when they load.
      const ignoredRequires = ['@testing-library/react', '#/testing'];
      // Tests load the app's modules again after `jest.resetModules`.
      const options = file => ({ignoredRequires, memoizeCalls: !/\.test\.tsx?$|[\\/]testing[\\/]/.test(file)});
      return {visitor: {Program: {exit: (path, state) => exit(path, {opts: options(state.filename)})}}};
    },
  ],
});

/** Node and browsers run classes and `async` as they are. */
const modern = {
  unstable_transformProfile: 'hermes-stable',
  customTransformOptions: {unstable_preserveAsync: true, unstable_preserveClassPrivate: true},
};

module.exports = api => {
  const web = api.caller(caller => caller?.platform === 'web');
  const jest = api.caller(caller => caller?.name === 'babel-jest');
  return {
    presets: [['module:@react-native/babel-preset', jest || web ? modern : {}], ...(jest ? [inlineRequires] : [])],
    // The second preset needs the output of the first.
    passPerPreset: jest,
    // Has to be the last plugin.
    plugins: [
      ...(process.env.STYLE_PLACES ? ['./e2e/phoneLayout/stylePlaces.js'] : []),
      ['react-native-worklets/plugin', web ? {omitNativeOnlyData: true} : {}],
    ],
  };
};
