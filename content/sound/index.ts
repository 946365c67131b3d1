import type {Output} from '../Output';
import {mp3} from './mp3';
import {sounds} from './sounds';
import {play} from './synthesiser';

/** Raise it when the synthesiser or the encoder's settings change. */
const VERSION = 1;

export async function write(output: Output) {
  for (const [name, notes] of Object.entries(sounds)) {
    await output.make(`content/out/package/local_assets/sound/${name}.mp3`, `${VERSION} ${JSON.stringify(notes)}`, () =>
      mp3(play(notes)),
    );
  }
}
