// What scrolling through a long level costs the script; the page is e2e/bench/home.tsx.

/** A brisk 1,500 points a second. The same way for both lists, however long a busy machine takes for it. */
const STEP = 25;
const FRAMES = 300;
const SECONDS = FRAMES / 60;

/** CPU time in ms per second of scrolling: for the script alone, and for the page's whole main thread. */
async function scrolling(browser, address, which, hasMedals) {
  const page = await browser.newPage({viewport: {width: 390, height: 844}});
  const errors = [];
  page.on('pageerror', error => errors.push(error));
  await page.goto(address);
  await page.evaluate(options => window.homeBench.show(...options), [which, hasMedals]);
  const list = page.getByTestId('home-path');
  await list.waitFor();
  await page.waitForTimeout(500);
  await list.evaluate(element => (element.scrollTop = 0));
  // Waits until the first rows have rendered and their medals have settled.
  await page.waitForTimeout(3000);
  // An entry whose animation has not loaded would cost nothing.
  if (which === 'offers') await page.getByRole('button', {name: '惊喜活动'}).locator('svg').waitFor();

  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'});
  const read = async () =>
    Object.fromEntries((await tools.send('Performance.getMetrics')).metrics.map(({name, value}) => [name, value]));
  const before = await read();
  const reached = await list.evaluate(
    async (element, [step, frames]) => {
      for (let frame = 1; frame <= frames; frame++) {
        await new Promise(requestAnimationFrame);
        element.scrollTop = frame * step;
      }
      return element.scrollTop;
    },
    [STEP, FRAMES],
  );
  const after = await read();
  await page.close();
  if (errors.length || reached !== STEP * FRAMES) throw errors[0] ?? new Error(`The ${which} list ends at ${reached}`);
  const spent = name => (1000 * (after[name] - before[name])) / SECONDS;
  return {script: spent('ScriptDuration'), thread: spent('TaskDuration')};
}

module.exports = {scrolling};
