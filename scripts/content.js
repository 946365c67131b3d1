const {execFile} = require('node:child_process');
const path = require('node:path');
const {promisify} = require('node:util');

/** Makes the pictures, sounds and data that the app's sources name; a moment when nothing changed. Gives its last line. */
async function buildContent() {
  const {stdout} = await promisify(execFile)(process.execPath, ['--import', 'tsx', 'content/build.ts'], {
    cwd: path.resolve(__dirname, '..'),
  });
  return stdout.trim();
}
module.exports = {buildContent};
