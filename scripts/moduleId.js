const path = require('node:path');

const root = path.resolve(__dirname, '..');

/** Calculated from the path, so that a shared module has the same id in all packages, even in those of later builds. */
function moduleId(file) {
  let id = 5381;
  const name = path.relative(root, path.resolve(root, file)).split(path.sep).join('/');
  for (const character of name) id = ((id * 33) ^ character.charCodeAt(0)) >>> 0;
  return id;
}

module.exports = {moduleId};
