import {preparePractice} from './section';

const atHome = preparePractice({family: 'grade1', build: 'en', layout: 'tablet', paint: true});

test('a section is played to its report on a tablet, which shows it beside the counters too', async () => {
  const child = await atHome();
  const {app, panel, see, advance, tap, button, readStars} = child;
  await tap(button('Practice'));
  await tap(app.getByTestId('progress').locator('xpath=ancestor::*[@role="button"]').first());
  await tap('First steps');
  await child.playByHand();
  await tap(button('Leave'), 2500);
  expect((await readStars()).slice(0, 2)).toEqual(['3/3', '0/3']);
  const {length} = await readStars();
  await tap('Practice');
  await panel('3 ★');
  await advance(3000);
  for (let set = 3; set <= length; set++) await child.playNext();
  await tap(button('Done'), 3500);
  await see('Well practised!');
  await tap(button('Back').last());
  await see(app.getByTestId('news'));
  // The last skills took less than the pause between two exchanges with the server.
  await tap(button('Learning report').last(), 3000);
  const total = app
    .frameLocator('iframe')
    .last()
    .getByText(`${3 * length}/${3 * length}`);
  await see(total);

  await panel('Restart');
  await child.road.seeHome();
  await tap(button('Practice'));
  await tap(app.getByTestId('progress').locator('xpath=ancestor::*[@role="button"]').first());
  expect(await readStars()).toEqual(Array.from({length}, () => '3/3'));
  for (let screens = 0; screens < 2; screens++) {
    await panel('Back');
    await advance(1500);
  }

  await tap('Progress');
  const row = button(/100\.0%/);
  await see(row);
  await see('questions');
  await tap('More');
  await see(app.getByRole('tab', {name: 'Lessons'}));
  await tap(row.last(), 3000);
  await see(total);
  expect(child.errors).toEqual([]);
  await child.close();
});
