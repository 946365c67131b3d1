/** @jest-environment node */
import {VoiceType} from '#/data/Enumerations';
import {Output} from '../Output';
import {write} from '.';
import {sounds} from './sounds';

it('every sound that the app names has a file', async () => {
  const output = new Output('.');
  // The mocked `make` never runs the encoder; its calls alone show which files would be
  // synthesised, so a name that arrives only through `output.write` does not count here.
  const make = jest.spyOn(output, 'make').mockResolvedValue();
  await write(output);
  const files = make.mock.calls.map(([file]) => file);
  const names = Object.values(VoiceType).flat();
  expect(files).toEqual(
    expect.arrayContaining(names.map(name => `content/out/package/local_assets/sound/${name}.mp3`)),
  );
});

it('every sound is long enough for its notes to fade out', () => {
  // `play` drops whatever lies beyond `seconds`. The 0.001 allows for rounding in sums such as
  // 0.16 + 0.44 against 0.6.
  const cut = Object.entries(sounds).filter(([, {seconds, notes}]) =>
    notes.some(({at, lasts}) => at + lasts > seconds + 0.001),
  );
  expect(cut.map(([name]) => name)).toEqual([]);
});
