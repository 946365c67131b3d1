/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import type {Output} from '../Output';
import {greetingLines, greetingVoice} from './greetingLines';
import {mp3} from './mp3';
import {sounds} from './sounds';
import {play, SAMPLE_RATE, type Sound} from './synthesiser';

const FOLDER = 'content/out/package/local_assets/sound';
/** Files that the English build ships in place of those with the same name. */
const FOLDER_EN = 'content/out/package.en/local_assets/sound';
/** Spoken lines, made by `voices`. */
const VOICES = 'content/sound/voice';
/** Raise it when the synthesiser or the encoder's settings change. */
const VERSION = 2;
/** Spoken lines that the app plays from the CDN instead of shipping them. */
const onCdn: Record<string, string> = {
  'admission.mp3': 'content/out/cdn/zubrix/popup_resource/admission.mp3',
  'comeon.mp3': 'content/out/cdn/zubrix/popup_resource/comeon.MP3',
};

const encode = (sound: Sound) => mp3(play(sound), SAMPLE_RATE, 48);

export async function write(output: Output) {
  for (const [name, sound] of Object.entries(sounds)) {
    await output.make(`${FOLDER}/${name}.mp3`, `${VERSION} ${JSON.stringify(sound)}`, () => encode(sound));
  }
  for (const name of Object.keys(greetingLines.app)) {
    await output.write(`${FOLDER}/${name}.mp3`, fs.readFileSync(greetingVoice(name, 'zh')));
    await output.write(`${FOLDER_EN}/${name}.mp3`, fs.readFileSync(greetingVoice(name, 'en')));
  }
  const voices = path.join(output.root, VOICES);
  for (const file of fs.readdirSync(voices)) {
    await output.write(onCdn[file] ?? `${FOLDER}/${file}`, fs.readFileSync(path.join(voices, file)));
  }
}
