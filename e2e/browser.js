// Loaded once per worker of the tests, so all their files share one browser and one backend.
const {chromium} = require('playwright-core');
const {startBackend} = require('tsx/cjs/api').require('../scripts/backend', __filename);
const {findChromium} = require('../scripts/prepare');

const args = [
  // An emulated GPU costs more than it saves, and so does optimising scripts that run for a few seconds.
  '--disable-gpu',
  '--js-flags=--disable-optimizing-compilers',
  // The browser would animate it in real time.
  '--disable-smooth-scrolling',
];
const launch = () => chromium.launch({executablePath: findChromium(), args});

let shared;
/** Neither keeps the worker running: the browser ends with it, and so does the backend. */
async function share() {
  const before = new Set(process._getActiveHandles());
  const [browser, backend] = await Promise.all([launch(), startBackend()]);
  for (const handle of process._getActiveHandles()) if (!before.has(handle)) handle.unref?.();
  return {browser, backend};
}

module.exports = {launch, share: () => (shared ??= share())};
