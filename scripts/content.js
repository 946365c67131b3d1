const {execFile} = require('node:child_process');
const path = require('node:path');
const {promisify} = require('node:util');

/**
 * Builds the pictures, sounds and data that the app's sources use. Takes only a moment if nothing has changed. Returns
 * the build's output.
 */
async function buildContent() {
  const {stdout} = await promisify(execFile)(process.execPath, ['--import', 'tsx', 'content/build.ts'], {
    cwd: path.resolve(__dirname, '..'),
  });
  return stdout.trim();
}
module.exports = {buildContent};
