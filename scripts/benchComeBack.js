// Measures the script's time for the start of a returning child. It relies only on what is on the screen, and not on
// the test driver, so it can measure an older commit too: copy scripts/bench*.js there.

const VIEWPORT = {width: 390, height: 844};
/** In ms. */
const PATIENCE = 120_000;
/** The card of the next lesson. */
const HOME = '[data-route=Main] [role=button][aria-selected=true]';

/** Goes through the Chinese guide as a guest, in real time. The context then has the storage of a returning child. */
async function firstStart(context, address) {
  const page = await context.newPage();
  page.setDefaultTimeout(PATIENCE);
  // The app chooses between two launch pages at random. This sets the one that doesn't begin with the login.
  const name = 'login_lunch_9_9_0_20250625';
  const groups = JSON.stringify([{exp_name: name, group: `${name}/A`, log_name: 'exp_2'}]);
  await page.addInitScript(text => (localStorage['store/localUserExpGroups'] ??= JSON.stringify(text)), groups);
  await page.goto(`${address}/?panel=0`);
  const app = page.frameLocator('#app');
  const texts = ['同意并继续', '开始学习', '其他', '下一步', '学前', '下一步', '中班', '下一步', '从这轮开始'];
  for (const text of texts) {
    const target = app.getByText(text, {exact: true}).filter({visible: true}).last();
    await target.waitFor();
    // Waits for the page to slide in. `force`, because some buttons are always moving.
    await page.waitForTimeout(2000);
    await target.click({force: true});
    await page.waitForTimeout(1000);
  }
  await app.locator(HOME).waitFor();
  // By then, the downloads of the first start have finished.
  await page.waitForTimeout(5000);
  await page.close();
}

/** CPU time in ms from the request for the page until `selector` matches: of the script, and of the whole thread. */
async function costUntil(context, address, selector) {
  const page = await context.newPage();
  const tools = await context.newCDPSession(page);
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'});
  await page.addInitScript(wanted => {
    const watcher = new MutationObserver(() => {
      if (!document.querySelector(wanted)) return;
      watcher.disconnect();
      console.timeStamp('shown');
    });
    watcher.observe(document, {childList: true, subtree: true, attributeFilter: ['aria-selected']});
  }, selector);
  // `console.timeStamp` makes the browser report its metrics at that moment.
  const shown = new Promise((resolve, reject) => {
    tools.on('Performance.metrics', ({title, metrics}) => title === 'shown' && resolve(metrics));
    setTimeout(() => reject(new Error(`${address} does not show ${selector}`)), PATIENCE).unref();
  });
  const [metrics] = await Promise.all([shown, page.goto(address)]);
  await page.close();
  const spent = wanted => 1000 * metrics.find(({name}) => name === wanted).value;
  return {script: spent('ScriptDuration'), thread: spent('TaskDuration')};
}

/** The costs of each run: of the app until its home shows, and of the empty page. */
async function comeBack(browser, address, runs) {
  const context = await browser.newContext({viewport: VIEWPORT});
  await firstStart(context, address);
  const costs = {app: [], empty: []};
  for (let run = 0; run < runs; run++) {
    costs.app.push(await costUntil(context, `${address}/app.html`, HOME));
    costs.empty.push(await costUntil(context, `${address}/empty.html`, '#root div'));
  }
  await context.close();
  return costs;
}

module.exports = {comeBack};
