// What the start of a child who comes back costs the script. It knows the app only by what is on the screen and uses
// nothing of the test driver: to compare with an older commit, copy scripts/bench*.js there.

const VIEWPORT = {width: 390, height: 844};
/** In ms. */
const PATIENCE = 120_000;
/** The card of the next lesson. */
const HOME = '[data-route=Main] [role=button][aria-selected=true]';

/** In real time, through the Chinese guide as a guest. The context's storage is that of a child who has been here. */
async function firstStart(context, address) {
  const page = await context.newPage();
  page.setDefaultTimeout(PATIENCE);
  // A phone draws the launch page by lot; the other one puts the login first.
  const name = 'login_lunch_9_9_0_20250625';
  const groups = JSON.stringify([{exp_name: name, group: `${name}/A`, log_name: 'exp_2'}]);
  await page.addInitScript(text => (localStorage['store/localUserExpGroups'] ??= JSON.stringify(text)), groups);
  await page.goto(`${address}/?panel=0`);
  const app = page.frameLocator('#app');
  const texts = ['同意并继续', '开始学习', '其他', '下一步', '学前', '下一步', '中班', '下一步', '从这轮开始'];
  for (const text of texts) {
    const target = app.getByText(text, {exact: true}).filter({visible: true}).last();
    await target.waitFor();
    // Pages slide in; buttons that breathe never stand still.
    await page.waitForTimeout(2000);
    await target.click({force: true});
    await page.waitForTimeout(1000);
  }
  await app.locator(HOME).waitFor();
  // What the first start downloads is there by then.
  await page.waitForTimeout(5000);
  await page.close();
}

/** In ms of the processor, from the request for the page until `selector` matches: script, and the whole thread. */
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
  // A time stamp makes the browser report its figures of that very moment.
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
