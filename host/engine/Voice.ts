import Sound from 'react-native-sound';
import {wordsOf} from '../../content/sound/sumWords';
import places from '../../content/sound/wordPlaces.json';
import {device} from '../libraries/device';
import * as files from '../libraries/files';
import type {Host} from './kit/Host';

/** Samples per second. A higher rate would add nothing to the recorded words. */
const RATE = 16_000;
const QUIET = 0.01;
/** Between two words, in seconds. */
const GAP = 0.02;
/** Length of a WAV file's header, in bytes. */
const HEADER = 44;

/** One file for each language, in which all words follow one another. */
async function load(language: Host['language']) {
  const file = await files.load(`bundle-assets://local_assets/sound/say_${language}.mp3`);
  const decoder = new OfflineAudioContext(1, 1, RATE);
  const recording = (await decoder.decodeAudioData(file.slice().buffer)).getChannelData(0);
  // MP3 begins with a silence that not every decoder takes away; the first word begins at once.
  return recording.subarray(recording.findIndex(sample => Math.abs(sample) > QUIET));
}

/** Mono, 16 bits. */
function wave(samples: Float32Array) {
  const view = new DataView(new ArrayBuffer(HEADER + 2 * samples.length));
  const write = (at: number, text: string) => [...text].forEach((each, i) => view.setUint8(at + i, each.charCodeAt(0)));
  write(0, 'RIFF');
  view.setUint32(4, view.byteLength - 8, true);
  write(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, RATE, true);
  view.setUint32(28, 2 * RATE, true);
  view.setUint16(32, 2, true);
  view.setUint16(34, 16, true);
  write(36, 'data');
  view.setUint32(40, 2 * samples.length, true);
  samples.forEach((sample, i) => view.setInt16(HEADER + 2 * i, 32_767 * Math.max(-1, Math.min(sample, 1)), true));
  return new Blob([view], {type: 'audio/wav'});
}

/** Reads sums out. The words are joined before they are played: one sound after the other would leave gaps. */
export class Voice {
  private recording?: Promise<Float32Array>;
  private release?: () => void;
  /** Number of the latest request; sums of earlier ones are not played any more. */
  private latest = 0;

  constructor(private readonly language: Host['language']) {}

  /** Rejects if the words cannot be loaded. */
  async say(sum: string) {
    this.stop();
    const number = this.latest;
    try {
      const recording = await (this.recording ??= load(this.language));
      if (number === this.latest) await this.play(this.join(recording, wordsOf(sum, this.language)));
    } catch (error) {
      this.recording = undefined;
      device.note(`the sum is not read out: ${error}`);
      throw error;
    }
  }
  stop() {
    this.latest++;
    this.release?.();
    this.release = undefined;
  }

  private join(recording: Float32Array, words: string[]) {
    const known: Record<string, number[]> = places[this.language];
    const parts = words.map(word => {
      const [start = 0, length = 0] = known[word] ?? [];
      return recording.subarray(start * RATE, (start + length) * RATE);
    });
    const gap = GAP * RATE;
    const joined = new Float32Array(parts.reduce((sum, part) => sum + part.length + gap, 0));
    let at = 0;
    for (const part of parts) {
      joined.set(part, at);
      at += part.length + gap;
    }
    return joined;
  }
  /** Resolves at the end of the sound, but never if another one replaces it. */
  private play(samples: Float32Array) {
    const address = URL.createObjectURL(wave(samples));
    return new Promise<void>((resolve, reject) => {
      const sound = new Sound(address, error => {
        if (error) reject(error);
        else sound.play(() => resolve());
      });
      this.release = () => {
        sound.release();
        URL.revokeObjectURL(address);
      };
    });
  }
}
