import type {Page} from 'playwright-core';

/** Makes the browser count the CPU time of the page. */
export async function countCpu(page: Page) {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'});
  return tools;
}

/** CPU time in ms: of the script alone, and of the page's whole main thread. */
export function readCpu(metrics: {name: string; value: number}[]) {
  const spent = Object.fromEntries(metrics.map(({name, value}) => [name, 1000 * value]));
  return {time: spent.ScriptDuration!, thread: spent.TaskDuration!};
}

/** What the page spends until `work` is done. */
export async function cpuOf(page: Page, work: () => Promise<unknown>) {
  const tools = await countCpu(page);
  const read = async () => readCpu((await tools.send('Performance.getMetrics')).metrics);
  const before = await read();
  await work();
  const after = await read();
  return {time: after.time - before.time, thread: after.thread - before.thread};
}
