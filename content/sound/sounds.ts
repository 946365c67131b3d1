import {background} from './background';
import type {Note, Sound} from './synthesiser';

type Manner = Partial<Omit<Note, 'voice' | 'pitch'>>;
const note = (voice: Note['voice'], pitch: string, {at = 0, lasts = 0.4, ...more}: Manner = {}): Note => ({
  voice,
  pitch,
  at,
  lasts,
  ...more,
});
/** Pitches one after the other, `apart` seconds from each other. */
const run = (voice: Note['voice'], pitches: string, apart: number, {at = 0, ...manner}: Manner = {}) =>
  pitches.split(' ').map((pitch, i) => note(voice, pitch, {at: at + i * apart, ...manner}));

/** By file name. */
export const sounds: Record<string, Sound> = {
  click: {seconds: 0.12, notes: [note('pop', 'A5', {lasts: 0.11})]},
  star: {seconds: 0.5, notes: run('bell', 'E6 B6', 0.08)},
  right_01: {seconds: 0.6, notes: run('bell', 'C6 E6 G6', 0.08, {lasts: 0.44})},
  right_02: {seconds: 0.6, notes: run('bell', 'D6 A6', 0.1, {lasts: 0.5})},
  wrong_01: {seconds: 0.6, notes: run('pluck', 'E4 C4', 0.16, {lasts: 0.42})},
  wrong_02: {seconds: 0.6, notes: run('pluck', 'D4 B3', 0.16, {lasts: 0.42})},
  win: {
    seconds: 1.2,
    notes: [
      ...run('bell', 'C5 E5 G5 C6', 0.11, {lasts: 0.85}),
      note('bell', 'E6', {at: 0.33, lasts: 0.85, loud: 0.6}),
      note('hiss', 'C4', {at: 0.33, lasts: 0.6, loud: 0.7}),
    ],
  },
  finish_level: {
    seconds: 1.2,
    notes: [
      ...run('bell', 'G5 G5 C6', 0.12, {lasts: 0.7}),
      ...run('pluck', 'C4 E4 G4', 0.12, {lasts: 0.6, loud: 0.6}),
      note('bell', 'E6', {at: 0.4, lasts: 0.8}),
      note('hiss', 'C4', {at: 0.4, lasts: 0.7, loud: 0.6}),
    ],
  },
  bgm: background,
};
