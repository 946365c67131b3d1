// `npm run bench`: prints ratios, measured side by side in one run, and the sizes of the packages.
// `npm run bench -- store` runs one of them.
const fs = require('node:fs');
const path = require('node:path');
const zlib = require('node:zlib');
const {chromium} = require('playwright-core');
const {startBackend} = require('./backend');
const {comeBack} = require('./benchComeBack');
const {openLevels, openReports, openWardrobe} = require('./benchOpening');
const {boardScrolling, scrolling} = require('./benchScrolling');
const {build, openMetro} = require('./build');
const {buildContent} = require('./content');
const {root} = require('./metro');
const {findChromium} = require('./prepare');

const RUNS = 15;
/** Each of these takes ten seconds. */
const SCROLL_RUNS = 5;
const median = values => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
const medianCost = costs => ({
  script: median(costs.map(({script}) => script)),
  thread: median(costs.map(({thread}) => thread)),
});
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

/** Time in ms of 1,000 actions that change nothing stored: in the app's store, and in one without write-back. */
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

/**
 * Number of logs, and two times in ms: to build the practice model and merge the server's logs, and to parse and
 * stringify the same logs once.
 */
async function practiceLogs(browser, address) {
  const page = await browser.newPage();
  await page.goto(address);
  const count = await page.evaluate(() => window.practiceBench.fill(10_000));
  const times = {practice: [], plain: []};
  for (let run = 0; run < RUNS; run++) {
    for (const name of ['practice', 'plain'])
      times[name].push(await page.evaluate(which => window.practiceBench.measure(which), name));
  }
  await page.close();
  return [count, median(times.practice), median(times.plain)];
}

/** Scrolls the named lists in turn, and returns the median costs of each. */
async function homeScrolling(browser, address, names, hasMedals) {
  const runs = Object.fromEntries(names.map(name => [name, []]));
  for (let run = 0; run < SCROLL_RUNS; run++) {
    for (const name of names) runs[name].push(await scrolling(browser, address, name, hasMedals));
  }
  return names.map(name => medianCost(runs[name]));
}

function print(name, result, detail) {
  console.log(`${name.padEnd(18)}${result}`);
  if (detail) console.log(`${''.padEnd(18)}(${detail})`);
}
const against = (a, b, digits = 0) => `${a.toFixed(digits)} ms against ${b.toFixed(digits)} ms`;
const ratio = (a, b) => (a / b).toFixed(2);

/** By name: the page in e2e/bench that the benchmark needs, and the function that measures and prints. */
const benchmarks = {
  start: {
    page: 'empty.tsx',
    async run(browser, address) {
      const times = {app: [], empty: []};
      // Alternates, so that other load on the machine affects both equally.
      for (let run = 0; run < RUNS; run++) {
        for (const name of ['app', 'empty']) times[name].push(await firstScreen(browser, `${address}/${name}.html`));
      }
      const [app, empty] = [median(times.app), median(times.empty)];
      const detail = `${against(app, empty)}, median of ${RUNS}`;
      print('first screen', `${ratio(app, empty)} × an empty page with the same libraries`, detail);
    },
  },
  comeback: {
    page: 'empty.tsx',
    async run(browser, address) {
      const costs = await comeBack(browser, address, RUNS);
      const [app, empty] = [medianCost(costs.app), medianCost(costs.empty)];
      print(
        'coming back',
        `${ratio(app.script, empty.script)} × the scripting of an empty page with the same libraries`,
        `until the home shows: ${against(app.script, empty.script)}; all work ${against(app.thread, empty.thread)}`,
      );
    },
  },
  store: {
    page: 'store.ts',
    async run(browser, address) {
      const [store, plain] = await storeActions(browser, `${address}/store.html`);
      const detail = `1,000 in ${against(store, plain, 2)}, median of ${RUNS}`;
      print('store actions', `${ratio(store, plain)} × the same without write-back`, detail);
    },
  },
  practice: {
    page: 'practice.ts',
    async run(browser, address) {
      const [count, practice, plain] = await practiceLogs(browser, `${address}/practice.html`);
      const detail = `start and merge of ${count}: ${against(practice, plain)}, median of ${RUNS}`;
      print('practice logs', `${ratio(practice, plain)} × one parse and stringify of the same`, detail);
    },
  },
  scrolling: {
    page: 'home.tsx',
    async run(browser, address) {
      const plain = 'a plain list of the same 150 lessons';
      const comparisons = [
        ['new level', ['path', 'plain'], false, plain],
        ['medals', ['path', 'plain'], true, plain],
        ['offers', ['offers', 'path'], false, 'the same home without banners and floating entry'],
      ];
      for (const [name, lists, hasMedals, other] of comparisons) {
        const [home, list] = await homeScrolling(browser, `${address}/home.html`, lists, hasMedals);
        const ms = cost => against(home[cost], list[cost]);
        print(
          `home, ${name}`,
          `${ratio(home.script, list.script)} × the scripting of ${other}`,
          `a second of scrolling: ${ms('script')}; with layout and paint ${ms('thread')}`,
        );
      }
    },
  },
  board: {
    page: 'board.tsx',
    async run(browser, address) {
      const costs = {board: [], plain: []};
      for (let run = 0; run < SCROLL_RUNS; run++) {
        for (const name of ['board', 'plain'])
          costs[name].push(await boardScrolling(browser, `${address}/board.html`, name));
      }
      const [board, plain] = [medianCost(costs.board), medianCost(costs.plain)];
      print(
        'tournament board',
        `${ratio(board.script, plain.script)} × the scripting of a plain list of the same 100 players`,
        `a second of scrolling: ${against(board.script, plain.script)}; all work ${against(board.thread, plain.thread)}`,
      );
    },
  },
  levels: {
    page: 'levels.tsx',
    async run(browser, address) {
      const costs = {all: [], few: []};
      for (let run = 0; run < RUNS; run++) {
        costs.all.push(await openLevels(browser, `${address}/levels.html`, 15));
        costs.few.push(await openLevels(browser, `${address}/levels.html`, 3));
      }
      const [all, few] = [costs.all, costs.few].map(runs => median(runs.map(({script}) => script)));
      print(
        'list of levels',
        `${ratio(all, few)} × the scripting of the same with 3 levels`,
        `opening ${costs.all[0].prepared}: ${against(all, few)}, median of ${RUNS}`,
      );
    },
  },
  wardrobe: {
    page: 'wardrobe.tsx',
    async run(browser, address) {
      const costs = {many: [], few: []};
      for (let run = 0; run < RUNS; run++) {
        costs.many.push(await openWardrobe(browser, `${address}/wardrobe.html`, 600));
        costs.few.push(await openWardrobe(browser, `${address}/wardrobe.html`, 60));
      }
      const [many, few] = [costs.many, costs.few].map(runs => median(runs.map(({script}) => script)));
      print(
        'wardrobe',
        `${ratio(many, few)} × the scripting of the same with 60 outfits`,
        `opening 600, until the first ones show: ${against(many, few)}, median of ${RUNS}`,
      );
    },
  },
  reports: {
    page: 'reports.tsx',
    async run(browser, address) {
      const costs = {many: [], few: []};
      for (let run = 0; run < RUNS; run++) {
        costs.many.push(await openReports(browser, `${address}/reports.html`, 1000));
        costs.few.push(await openReports(browser, `${address}/reports.html`, 100));
      }
      const [many, few] = [costs.many, costs.few].map(runs => median(runs.map(({script}) => script)));
      print(
        'study reports',
        `${ratio(many, few)} × the scripting of the same with 100 reports`,
        `opening 1,000 on a tablet: ${against(many, few)}, median of ${RUNS}`,
      );
    },
  },
  sizes: {
    async run() {
      await build(['android'], () => {});
      const kb = bytes => `${(bytes.length / 1024).toFixed(0)} KB`;
      const sizes = file => {
        const bytes = fs.readFileSync(file);
        return `${kb(bytes)} (${kb(zlib.gzipSync(bytes))} zipped)`;
      };
      for (const name of ['common', 'business']) {
        const phone = path.join(root, `dist/android/bundles/${name}.android.bundle`);
        print(name, `web ${sizes(web(`${name}.web.bundle`))}, android ${sizes(phone)}`);
      }
    },
  },
};

async function buildPages(entries) {
  const page = fs.readFileSync(web('app.html'), 'utf8');
  const buildPackage = await openMetro();
  for (const entry of entries) {
    const {name} = path.parse(entry);
    await buildPackage(`e2e/bench/${entry}`, web(`${name}.web.bundle`));
    fs.writeFileSync(web(`${name}.html`), page.replaceAll(/(host|common)\.web\.bundle/g, `${name}.web.bundle`));
  }
}

async function bench() {
  const names = Object.keys(benchmarks);
  const asked = process.argv.length > 2 ? process.argv.slice(2) : names;
  if (!asked.every(name => names.includes(name))) {
    console.error(`The benchmarks are: ${names.join(', ')}`);
    process.exit(1);
  }
  await buildContent();
  await build(['web'], () => {});
  await buildPages(new Set(asked.flatMap(name => benchmarks[name].page ?? [])));

  const [backend, browser] = await Promise.all([startBackend(), chromium.launch({executablePath: findChromium()})]);
  for (const name of asked) await benchmarks[name].run(browser, backend.address);
  await browser.close();
  backend.stop();
}
bench().then(
  () => process.exit(0),
  error => {
    console.error(error);
    process.exit(1);
  },
);
