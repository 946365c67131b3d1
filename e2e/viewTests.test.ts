import {prepareDevices} from './driver';

const {openAtHome} = prepareDevices();

test("the testers' sheet snaps, and takes over a drag from its list when the list is at its top", async () => {
  const device = await openAtHome({gallery: 'Overlays'});
  const {page, app, see, advance, errors} = device;
  const sheet = app.getByTestId('sheet');
  for (const name of ['Overlays', 'Test of a sheet']) {
    await app.getByTestId('starts').getByRole('button', {name, exact: true}).click();
  }
  await see(sheet);
  await advance(1000);
  const topOf = async (what: typeof sheet) => Math.round((await what.boundingBox())!.y);
  const item = sheet.getByText('page is 1').first();
  const closed = await topOf(sheet);
  const atTop = (await topOf(item)) - closed;

  /**
   * Pulls slowly, so that the sheet does not fly on. Returns the final offsets of the sheet (from its closed position)
   * and the list.
   */
  async function pull(distance: number) {
    const frame = (await page.locator('#app').boundingBox())!;
    const x = frame.x + frame.width / 2;
    const start = frame.y + (distance < 0 ? 650 : 150);
    await page.mouse.move(x, start);
    await page.mouse.down();
    for (let step = 1; step <= 10; step++) {
      await advance(100);
      await page.mouse.move(x, start + (distance * step) / 10);
    }
    await advance(300);
    await page.mouse.up();
    await advance(2000);
    return [(await topOf(sheet)) - closed, (await topOf(item)) - (await topOf(sheet)) - atTop];
  }
  expect(await pull(-100)).toEqual([0, 0]);
  expect(await pull(-300)).toEqual([-400, 0]);
  const [open, scrolled] = await pull(-300);
  expect([open, scrolled! < -250]).toEqual([-400, true]);
  // The list takes the first part of the pull, and what is left does not close the sheet.
  expect(await pull(400)).toEqual([-400, 0]);
  expect(await pull(400)).toEqual([0, 0]);
  expect(errors).toEqual([]);
  await device.close();
});
