// `npm run bench`: prints ratios, measured side by side in one run, and the sizes of the packages.
const fs = require('node:fs');
const path = require('node:path');
const zlib = require('node:zlib');
const {chromium} = require('playwright-core');
const {startBackend} = require('./backend');
const {build, buildPackage} = require('./build');
const {buildContent} = require('./content');
const {root} = require('./metro');
const {findChromium} = require('./prepare');

const RUNS = 15;
const median = values => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
const web = file => path.join(root, 'dist/web', file);

/** From the request for the page to the first text that is drawn, in ms. */
async function firstScreen(browser, address) {
  const context = await browser.newContext({viewport: {width: 390, height: 844}});
  const page = await context.newPage();
  await page.addInitScript(() => {
    const look = () => {
      if (document.getElementById('root')?.textContent.trim()) window.firstScreen = performance.now();
      else requestAnimationFrame(look);
    };
    look();
  });
  await page.goto(address);
  const time = await page.waitForFunction(() => window.firstScreen);
  const ms = await time.jsonValue();
  await context.close();
  return ms;
}

async function bench() {
  await buildContent();
  await build(['web', 'android'], () => {});
  await buildPackage('web', 'e2e/bench/empty.tsx', web('empty.web.bundle'));
  const page = fs.readFileSync(web('app.html'), 'utf8');
  fs.writeFileSync(web('empty.html'), page.replace('common.web.bundle', 'empty.web.bundle'));

  const [backend, browser] = await Promise.all([startBackend(), chromium.launch({executablePath: findChromium()})]);
  const times = {app: [], empty: []};
  // In turn, so that whatever else the machine does hits both alike.
  for (let run = 0; run < RUNS; run++) {
    for (const name of ['app', 'empty'])
      times[name].push(await firstScreen(browser, `${backend.address}/${name}.html`));
  }
  await browser.close();
  backend.stop();

  const [app, empty] = [median(times.app), median(times.empty)];
  console.log(`first screen      ${(app / empty).toFixed(2)} × an empty page with the same libraries`);
  console.log(`                  (${app.toFixed(0)} ms against ${empty.toFixed(0)} ms, median of ${RUNS})`);
  for (const name of ['common', 'business']) {
    const script = fs.readFileSync(web(`${name}.web.bundle`));
    const phone = fs.statSync(path.join(root, `dist/android/bundles/${name}.android.bundle`)).size;
    const kb = bytes => `${(bytes / 1024).toFixed(0)} KB`;
    console.log(
      `${name.padEnd(18)}web ${kb(script.length)} (${kb(zlib.gzipSync(script).length)} zipped), android ${kb(phone)}`,
    );
  }
}
bench().then(
  () => process.exit(0),
  error => {
    console.error(error);
    process.exit(1);
  },
);
