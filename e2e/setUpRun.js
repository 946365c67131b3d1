const fs = require('node:fs');
const os = require('node:os');
const path = require('node:path');

/** Runs once before the workers start. They inherit the folder in which homes.ts stores the homes of this run. */
module.exports = () => {
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'homes-'));
  process.env.HOMES_FOLDER = folder;
  process.once('exit', () => fs.rmSync(folder, {recursive: true, force: true}));
};
