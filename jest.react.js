// In development, React notes where each element was created. In tests this took a tenth of the time, so here React
// counts as having reached its limit for these notes.
const React = require('./node_modules/react');

const {__CLIENT_INTERNALS_DO_NOT_USE_OR_WARN_USERS_THEY_CANNOT_UPGRADE: internals} = React;
Object.defineProperty(internals, 'recentlyCreatedOwnerStacks', {get: () => Infinity, set() {}});

module.exports = React;
