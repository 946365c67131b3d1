module.exports = api => {
  const web = api.caller(caller => caller?.platform === 'web');
  return {
    presets: ['module:@react-native/babel-preset'],
    // Has to be the last plugin.
    plugins: [['react-native-worklets/plugin', web ? {omitNativeOnlyData: true} : {}]],
  };
};
