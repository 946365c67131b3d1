// What opening the list of levels costs the script; the page is e2e/bench/levels.tsx.

/** Until the pages beside the first one are there too, in ms. */
const REST = 1500;

/** CPU time in ms of the second opening: the first one loads the modules. */
async function openLevels(browser, address, count) {
  const page = await browser.newPage({viewport: {width: 390, height: 844}});
  const errors = [];
  page.on('pageerror', error => errors.push(error));
  await page.goto(address);
  const levels = await page.evaluate(number => window.levelsBench.prepare(number), count);
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'});
  const read = async name =>
    (await tools.send('Performance.getMetrics')).metrics.find(metric => metric.name === name).value;
  const open = async () => {
    await page.waitForTimeout(REST);
    const before = await read('ScriptDuration');
    await page.evaluate(() => window.levelsBench.open());
    await page.getByTestId('level-7002').waitFor({state: 'attached'});
    await page.waitForTimeout(REST);
    return 1000 * ((await read('ScriptDuration')) - before);
  };
  await open();
  const tabs = await page.getByRole('tab').count();
  await page.evaluate(() => window.levelsBench.close());
  const script = await open();
  await page.close();
  if (errors.length || tabs !== levels) throw errors[0] ?? new Error(`${tabs} tabs for ${levels} levels`);
  return {script, levels};
}

module.exports = {openLevels};
