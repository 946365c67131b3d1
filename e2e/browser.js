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

/** It ends with the worker, and doesn't keep it running. */
async function launchShared() {
  const before = new Set(process._getActiveHandles());
  const started = await launch();
  for (const handle of process._getActiveHandles()) if (!before.has(handle)) handle.unref?.();
  return started;
}

let browser;
let backend;

/** A browser can crash by itself, even while no test uses it. Then a new one takes its place. */
async function newContext(options, isSecondTry = false) {
  const asked = (browser ??= launchShared());
  const running = await asked;
  return running.newContext(options).catch(error => {
    if (running.isConnected() || isSecondTry) throw error;
    if (browser === asked) browser = undefined;
    return newContext(options, true);
  });
}

const closeContexts = async () => {
  const contexts = (await browser)?.contexts() ?? [];
  await Promise.all(contexts.map(context => context.close()));
};

const share = async () => ({browser: {newContext, closeContexts}, backend: await (backend ??= startBackend())});

module.exports = {launch, share};
