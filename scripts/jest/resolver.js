// @ts-check
const path = require('node:path');
// Jest doesn't compile this file's modules.
const {lean, own, webAlias} = require('tsx/cjs/api').require('../aliases', __filename);

const root = path.resolve(__dirname, '../..');

/**
 * The file that replaces `request` only in tests, if any.
 * @param {string} request
 */
function testAlias(request) {
  if (/\.(png|jpg|mp3)$/.test(request)) return path.join(__dirname, 'picture.json');
  // If `react-native-worklets` finds Jest, it draws a frame every millisecond, also on a fake clock, and animations take
  // most of the tests' time.
  if (request === '../platformChecker') return `${request}.native`;
  return undefined;
}

/**
 * The backend and the tools run in Node, without stand-ins. The project's own path may contain such a folder name, so it
 * is ignored.
 * @param {string} origin
 */
const inApp = origin => !/[\\/](backend|content|e2e|scripts)([\\/]|$)/.test(origin.replace(root, ''));

/** @type {import('jest-resolve').SyncResolver} */
module.exports = (request, options) => {
  const name = own(request);
  const origin = `${options.basedir}/`;
  const alias = testAlias(name) ?? (inApp(origin) ? (webAlias(name, origin) ?? lean(name)) : name);
  return options.defaultResolver(alias, options);
};
