// Runs before every npm command, in plain Node: a fresh clone installs itself, later calls cost 0.1 s.
const crypto = require('node:crypto');
const fs = require('node:fs');
const path = require('node:path');
const {spawnSync} = require('node:child_process');

const root = path.resolve(__dirname, '..');
const at = file => path.join(root, file);

const packagesOf = file => {
  try {
    return JSON.parse(fs.readFileSync(at(file), 'utf8')).packages;
  } catch {
    return {};
  }
};
/** npm writes the second file when it has finished, so an interrupted installation doesn't count. */
function isInstalled() {
  const wanted = packagesOf('package-lock.json');
  const there = packagesOf('node_modules/.package-lock.json');
  return Object.entries(wanted).every(
    ([name, {version, optional}]) => !name || optional || there[name]?.version === version,
  );
}

function run(what, command) {
  console.log(`${what} …`);
  const {status, stdout, stderr} = spawnSync(command, {cwd: root, shell: true, encoding: 'utf8'});
  if (status) {
    console.error(`${stdout}${stderr}\n"${command}" failed.`);
    process.exit(1);
  }
}

const folders = (process.env.PATH ?? '').split(path.delimiter);
const found = names => names.flatMap(name => folders.map(folder => path.join(folder, name))).find(fs.existsSync);
/** The headless shell comes first: without browser windows, tests take a quarter less time. */
const browsers = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome'];
/** The browser for the tests: CHROME_PATH, or one from the PATH. */
const findChromium = () => process.env.CHROME_PATH ?? found(browsers);

function installChromium() {
  if (process.getuid?.() === 0 && found(['apt-get'])) {
    const install = 'DEBIAN_FRONTEND=noninteractive apt-get install -y -qq';
    run('Installing Chromium', `apt-get update -qq && (${install} chromium-headless-shell || ${install} chromium)`);
  }
  if (findChromium()) return;
  console.error('The browser tests need Chromium or Chrome. Install one, or set CHROME_PATH to its file.');
  process.exit(1);
}

/**
 * The server's two key pairs. The first is for passwords and server tasks. The server decrypts anyone's messages with
 * it, so it must not sign code; update manifests have their own pair. The app is built with the public halves.
 */
function makeKeys() {
  const folder = at('data/keys');
  if (fs.existsSync(path.join(folder, 'public.json'))) return;
  const pair = modulusLength =>
    crypto.generateKeyPairSync('rsa', {
      modulusLength,
      publicKeyEncoding: {type: 'spki', format: 'pem'},
      privateKeyEncoding: {type: 'pkcs8', format: 'pem'},
    });
  const keys = {server: pair(1024), update: pair(2048)};
  const halves = half => JSON.stringify({server: keys.server[half], update: keys.update[half]}, null, 2);
  fs.mkdirSync(folder, {recursive: true});
  fs.writeFileSync(path.join(folder, 'private.json'), halves('privateKey'), {mode: 0o600});
  // Written last: if it exists, both files are complete.
  fs.writeFileSync(path.join(folder, 'public.json'), halves('publicKey'));
}

/** Adds the settings of the sample that are missing. */
function completeSettings() {
  const read = file => (fs.existsSync(at(file)) ? JSON.parse(fs.readFileSync(at(file), 'utf8')) : {});
  const sample = read('settings.sample.json');
  const own = read('settings.json');
  if (Object.keys(sample).every(name => name in own)) return;
  fs.writeFileSync(at('settings.json'), `${JSON.stringify({...sample, ...own}, null, 2)}\n`);
}

module.exports = {findChromium};

if (require.main === module) {
  if (!isInstalled())
    run('Installing packages', 'npm ci --ignore-scripts --no-audit --prefer-offline --loglevel=error');
  completeSettings();
  makeKeys();
  if (process.argv.includes('--browser') && !findChromium()) installChromium();
}
