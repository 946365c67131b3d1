const fs = require('node:fs');
const path = require('node:path');
const {bundleBackend} = require('tsx/cjs/api').require('../scripts/backend', __filename);

/**
 * Runs once before the workers start. They inherit the folder in which homes.ts stores the homes of this run, and the file
 * from which their backends start.
 */
module.exports = async () => {
  const cache = path.resolve(__dirname, '../node_modules/.cache');
  fs.mkdirSync(cache, {recursive: true});
  const folder = fs.mkdtempSync(path.join(cache, 'browser-tests-'));
  // A signal would end the process without this event.
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1));
  process.once('exit', () => fs.rmSync(folder, {recursive: true, force: true}));
  process.env.HOMES_FOLDER = folder;
  process.env.BACKEND_FILE = path.join(folder, 'backend.mjs');
  await bundleBackend(process.env.BACKEND_FILE);
};
