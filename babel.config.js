const {inlineRequiresPlugin} = require('metro-transform-plugins');

/** Metro does this by itself: what is imported for its names runs at their first use. */
const inlineRequires = () => ({
  // These sign up with the test runner when they load.
  plugins: [[inlineRequiresPlugin, {ignoredRequires: ['@testing-library/react', '#/testing']}]],
});

module.exports = api => {
  const web = api.caller(caller => caller?.platform === 'web');
  const jest = api.caller(caller => caller?.name === 'babel-jest');
  return {
    presets: ['module:@react-native/babel-preset', ...(jest ? [inlineRequires] : [])],
    // The second preset works on what the first has made.
    passPerPreset: jest,
    // Has to be the last plugin.
    plugins: [
      ...(process.env.STYLE_PLACES ? ['./e2e/phoneLayout/stylePlaces.js'] : []),
      ['react-native-worklets/plugin', web ? {omitNativeOnlyData: true} : {}],
    ],
  };
};
