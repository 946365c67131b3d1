import {level} from './level';

export const SAMPLE_RATE = 32_000;

export type Note = {
  voice: keyof typeof voices;
  /** Seconds from the beginning of the sound. */
  at: number;
  lasts: number;
  /** "C4", "F#5"; a sweep glides on to `to`. */
  pitch: string;
  to?: string;
  /** Loudness relative to the sound's other notes, which have 1. */
  loud?: number;
};
/** `loud`: relative to the app's other sounds, which have 1. */
export type Sound = {seconds: number; loud?: number; notes: Note[]};

const steps = 'C C#D D#E F F#G G#A A#B ';
/** In hertz. */
export function frequency(pitch: string) {
  const [, name, octave] = /^([A-G]#?)(\d)$/.exec(pitch) ?? [];
  const step = steps.indexOf(name?.padEnd(2) ?? '?') / 2;
  if (step < 0) throw new Error(`No such pitch: ${pitch}`);
  return 440 * 2 ** ((step - 9) / 12 + Number(octave) - 4);
}

const wave = (turns: number) => Math.sin(2 * Math.PI * turns);
const triangle = (turns: number) => 4 * Math.abs(turns - Math.floor(turns + 0.5)) - 1;
/** From 1 down to nothing at the end of the note. */
const fade = (part: number, speed: number) => Math.exp(-speed * part) * (1 - part);
/** Turns of a tone that glides from one frequency to another while `part` goes from 0 to 1. */
const glide = (from: number, to: number, part: number, lasts: number) =>
  lasts * (from * part + ((to - from) * part * part) / 2);

/** Height of the wave `time` seconds into a note, of which `part` is over. */
type Voice = (
  time: number,
  part: number,
  note: {from: number; to: number; lasts: number; noise: () => number},
) => number;
const voices = {
  bell: (time, part, {from}) =>
    0.5 *
    fade(part, 3.5) *
    (wave(from * time) + 0.35 * wave(2 * from * time) * fade(part, 4) + 0.18 * wave(4.2 * from * time) * fade(part, 9)),
  pluck: (time, part, {from}) => 0.55 * fade(part, 4.5) * triangle(from * time),
  pop: (_, part, {from, lasts}) => 0.8 * fade(part, 3) * wave(glide(from * 1.8, from * 0.6, part, lasts)),
  thud: (_, part, {from, lasts}) => 0.9 * fade(part, 4) * wave(glide(from * 1.4, from * 0.7, part, lasts)),
  sweep: (_, part, {from, to, lasts}) => 0.4 * Math.sin(Math.PI * part) * triangle(glide(from, to, part, lasts)),
  hiss: (_, part, {noise}) => 0.25 * fade(part, 5) * noise(),
} satisfies Record<string, Voice>;

/** The same noise in every build, so that equal notes give equal files. */
function makeNoise() {
  let seed = 1;
  let last = 0;
  return () => {
    seed = (seed * 48271) % 2147483647;
    const next = (seed / 2147483647) * 2 - 1;
    const difference = next - last;
    last = next;
    return difference / 2;
  };
}

/** Seconds of fade-in. Without it a note would begin with a crack. */
const RISE = 0.004;

export function play({seconds, loud: volume, notes}: Sound) {
  const samples = new Float32Array(Math.round(seconds * SAMPLE_RATE));
  const noise = makeNoise();
  for (const {voice, at, lasts, pitch, to = pitch, loud = 1} of notes) {
    const sounding: Voice = voices[voice];
    const note = {from: frequency(pitch), to: frequency(to), lasts, noise};
    const start = Math.round(at * SAMPLE_RATE);
    const end = Math.min(samples.length, start + Math.round(lasts * SAMPLE_RATE));
    for (let i = start; i < end; i++) {
      const time = (i - start) / SAMPLE_RATE;
      samples[i]! += loud * Math.min(1, time / RISE) * sounding(time, time / lasts, note);
    }
  }
  return level(samples, SAMPLE_RATE, volume);
}
