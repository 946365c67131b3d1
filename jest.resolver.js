const {own, lean, webAlias} = require('./scripts/metro');

// The backend and the tools run in Node: no stand-ins there.
const inApp = origin => !/[\\/](backend|content|e2e|scripts)([\\/]|$)/.test(origin);

module.exports = (request, options) => {
  const name = own(request);
  const origin = `${options.basedir}/`;
  return options.defaultResolver(inApp(origin) ? (webAlias(name, origin) ?? lean(name)) : name, options);
};
