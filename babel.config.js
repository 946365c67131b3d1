const {inlineRequiresPlugin} = require('metro-transform-plugins');

/** Loads an imported module at the first use of its names, as Metro does by default. */
const inlineRequires = () => ({
  // These modules register with the test runner when they load.
  plugins: [[inlineRequiresPlugin, {ignoredRequires: ['@testing-library/react', '#/testing']}]],
});

module.exports = api => {
  const web = api.caller(caller => caller?.platform === 'web');
  const jest = api.caller(caller => caller?.name === 'babel-jest');
  return {
    presets: ['module:@react-native/babel-preset', ...(jest ? [inlineRequires] : [])],
    // The second preset needs the output of the first.
    passPerPreset: jest,
    // Has to be the last plugin.
    plugins: [
      ...(process.env.STYLE_PLACES ? ['./e2e/phoneLayout/stylePlaces.js'] : []),
      ['react-native-worklets/plugin', web ? {omitNativeOnlyData: true} : {}],
    ],
  };
};
