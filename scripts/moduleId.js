const path = require('node:path');

const root = path.resolve(__dirname, '..');

/** Made from the path, so that all packages, also of later builds, name a shared module alike. */
function moduleId(file) {
  let id = 5381;
  const name = path.relative(root, path.resolve(root, file)).split(path.sep).join('/');
  for (const character of name) id = ((id * 33) ^ character.charCodeAt(0)) >>> 0;
  return id;
}

module.exports = {moduleId};
