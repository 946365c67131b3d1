const {own, lean, webAlias} = require('tsx/cjs/api').require('./scripts/aliases', __filename);

// The backend and the tools run in Node, without stand-ins. The project's own path may contain such a folder name, so
// it is ignored.
const inApp = origin => !/[\\/](backend|content|e2e|scripts)([\\/]|$)/.test(origin.replace(__dirname, ''));

module.exports = (request, options) => {
  const name = own(request);
  const origin = `${options.basedir}/`;
  return options.defaultResolver(inApp(origin) ? (webAlias(name, origin) ?? lean(name)) : name, options);
};
