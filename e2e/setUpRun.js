const fs = require('node:fs');
const os = require('node:os');
const path = require('node:path');

/** Runs once before the workers start, which inherit the name of the folder where homes.ts keeps this run's homes. */
module.exports = () => {
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'homes-'));
  process.env.HOMES_FOLDER = folder;
  process.once('exit', () => fs.rmSync(folder, {recursive: true, force: true}));
};
