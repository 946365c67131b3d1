const fs = require('node:fs');
const path = require('node:path');
const tsx = require('tsx/cjs/api');

const {bundleBackend} = tsx.require('../scripts/backend', __filename);
const {exitOnSignal, makeFolder} = tsx.require('../scripts/temporaryFolder', __filename);

/**
 * Runs once before the workers start. They inherit the folder in which homes.ts stores the homes of this run, and the file
 * from which their backends start.
 */
module.exports = async () => {
  const cache = path.resolve(__dirname, '../node_modules/.cache');
  fs.mkdirSync(cache, {recursive: true});
  exitOnSignal();
  const folder = makeFolder('browser-tests', cache);
  process.env.HOMES_FOLDER = folder;
  process.env.BACKEND_FILE = path.join(folder, 'backend.mjs');
  await bundleBackend(process.env.BACKEND_FILE);
};
