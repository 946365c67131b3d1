// `npm run bench`: prints ratios, measured side by side in one run, and the sizes of the packages.
const fs = require('node:fs');
const path = require('node:path');
const zlib = require('node:zlib');
const {chromium} = require('playwright-core');
const {startBackend} = require('./backend');
const {scrolling} = require('./benchScrolling');
const {build, openMetro} = require('./build');
const {buildContent} = require('./content');
const {root} = require('./metro');
const {findChromium} = require('./prepare');

const RUNS = 15;
/** Each of these takes ten seconds. */
const SCROLL_RUNS = 5;
const median = values => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
const web = file => path.join(root, 'dist/web', file);

/** From the request for the page to the first text that is rendered, in ms. */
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

/** What 1,000 actions take that touch nothing stored, in ms: in the app's store, and in one without write-back. */
async function storeActions(browser, address) {
  const page = await browser.newPage();
  await page.goto(address);
  await page.evaluate(() => window.storeBench.fill());
  const times = {store: [], plain: []};
  for (let run = 0; run < RUNS; run++) {
    for (const name of ['store', 'plain'])
      times[name].push(await page.evaluate(which => window.storeBench.measure(which), name));
  }
  await page.close();
  return [median(times.store), median(times.plain)];
}

/** Scrolls the home path and a plain list in turn, and returns the median costs of each. */
async function homeScrolling(browser, address, hasMedals) {
  const runs = {path: [], plain: []};
  for (let run = 0; run < SCROLL_RUNS; run++) {
    for (const name of ['path', 'plain']) runs[name].push(await scrolling(browser, address, name, hasMedals));
  }
  return [runs.path, runs.plain].map(costs => ({
    script: median(costs.map(({script}) => script)),
    thread: median(costs.map(({thread}) => thread)),
  }));
}

async function bench() {
  await buildContent();
  await build(['web', 'android'], () => {});
  const page = fs.readFileSync(web('app.html'), 'utf8');
  const buildPackage = await openMetro('web');
  const entries = {empty: 'e2e/bench/empty.tsx', store: 'e2e/bench/store.ts', home: 'e2e/bench/home.tsx'};
  for (const [name, entry] of Object.entries(entries)) {
    await buildPackage(entry, web(`${name}.web.bundle`));
    fs.writeFileSync(web(`${name}.html`), page.replaceAll(/(host|common)\.web\.bundle/g, `${name}.web.bundle`));
  }

  const [backend, browser] = await Promise.all([startBackend(), chromium.launch({executablePath: findChromium()})]);
  const times = {app: [], empty: []};
  // In turn, so that whatever else the machine does hits both alike.
  for (let run = 0; run < RUNS; run++) {
    for (const name of ['app', 'empty'])
      times[name].push(await firstScreen(browser, `${backend.address}/${name}.html`));
  }
  const [store, plain] = await storeActions(browser, `${backend.address}/store.html`);
  const levels = {
    'new level': await homeScrolling(browser, `${backend.address}/home.html`, false),
    medals: await homeScrolling(browser, `${backend.address}/home.html`, true),
  };
  await browser.close();
  backend.stop();

  const [app, empty] = [median(times.app), median(times.empty)];
  console.log(`first screen      ${(app / empty).toFixed(2)} × an empty page with the same libraries`);
  console.log(`                  (${app.toFixed(0)} ms against ${empty.toFixed(0)} ms, median of ${RUNS})`);
  console.log(`store actions     ${(store / plain).toFixed(2)} × the same without write-back`);
  console.log(`                  (1,000 in ${store.toFixed(2)} ms against ${plain.toFixed(2)} ms, median of ${RUNS})`);
  for (const [name, [home, list]] of Object.entries(levels)) {
    const ms = cost => `${home[cost].toFixed(0)} ms against ${list[cost].toFixed(0)} ms`;
    const ratio = (home.script / list.script).toFixed(2);
    console.log(`${`home, ${name}`.padEnd(18)}${ratio} × the scripting of a plain list of the same 150 lessons`);
    console.log(`                  (a second of scrolling: ${ms('script')}; with layout and paint ${ms('thread')})`);
  }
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
