/*
 * Turns short strings of pitches into lists of notes and gathers them, with the longer pieces from
 * `music`, in a table from which `write` makes one file per key. The helpers only compute data:
 * `run` spreads pitches over time, and the others build on it or add noise, so their results can
 * be spread into one list. `play` later adds the notes up, so their order in a list does not set
 * when they sound; `at` does. It also cuts what passes `seconds`, so an entry must be as long as
 * its latest `at` plus `lasts`.
 */
import {bgm, exercise, waltz} from './music';
import type {Note, Sound} from './synthesiser';

/** `apart`: seconds from one to the next; without it they sound together. */
type Manner = Partial<Omit<Note, 'voice' | 'pitch'>> & {apart?: number};
/**
 * Pitches are separated by exactly one space; a second one would give an empty pitch, which
 * `frequency` rejects. Pitch number i starts at `at + i * apart`: "C6 E6 G6" with `apart` 0.08
 * starts at 0, 0.08 and 0.16, and with `lasts` 0.44 ends at 0.6. `to` and `loud` go unchanged to
 * each note, so all sweeps of one run glide to the same pitch.
 */
const run = (voice: Note['voice'], pitches: string, {at = 0, apart = 0, lasts = 0.4, ...more}: Manner = {}) =>
  pitches.split(' ').map((pitch, i): Note => ({voice, pitch, at: at + i * apart, lasts, ...more}));
/**
 * The pitch does not change the sound, as this voice uses only noise, but `play` looks up a
 * frequency for each note and throws without a valid one.
 */
const hiss = (at: number, lasts: number, loud = 0.6): Note => ({voice: 'hiss', pitch: 'C4', at, lasts, loud});
/** Quick notes that lead to a chord. */
const fanfare = (lead: string, chord: string, {at = 0, lasts = 1.3}: Manner = {}) => {
  // The chord comes one step after the last lead note: four lead notes put it at 0.52, and with
  // `lasts` 1.3 it ends at 1.82, within the 2 seconds of `unit_done`.
  const arrival = at + lead.split(' ').length * 0.13;
  // Lead notes last longer than their distance of 0.13, so the last one still rings 0.37 seconds
  // into the chord. Without `apart` the chord's notes start together. Of the manner only `at` and
  // `lasts` have an effect here.
  return [
    ...run('bell', lead, {apart: 0.13, at, lasts: 0.5}),
    ...run('bell', chord, {at: arrival, lasts, loud: 0.6}),
    hiss(arrival, lasts / 2, 0.4),
  ];
};
/**
 * The last of n notes ends at (n - 1) * 0.1 + 0.4: 0.7 for four, 1.1 for eight, and 1.5 for
 * twelve, which exactly fills `daily_gift_coins`.
 */
const coins = (pitches: string) => run('bell', pitches, {apart: 0.1, lasts: 0.4});

/** By file name. */
export const sounds: Record<string, Sound> = {
  bgm,
  bgm_exercise: exercise,
  dress_bg: waltz,

  click: {seconds: 0.12, loud: 0.6, notes: run('pop', 'A5', {lasts: 0.11})},
  scroll_to_next_lesson: {seconds: 0.1, loud: 0.6, notes: run('pop', 'E5', {lasts: 0.09})},
  level_switch_1: {seconds: 0.3, notes: run('sweep', 'C5', {to: 'E5', lasts: 0.29})},
  level_switch_2: {seconds: 0.3, notes: run('sweep', 'C5', {to: 'G5', lasts: 0.29})},
  level_switch_3: {seconds: 0.3, notes: run('sweep', 'C5', {to: 'C6', lasts: 0.29})},

  right_01: {seconds: 0.6, notes: run('bell', 'C6 E6 G6', {apart: 0.08, lasts: 0.44})},
  right_02: {seconds: 0.6, notes: run('bell', 'D6 A6', {apart: 0.1, lasts: 0.5})},
  wrong_01: {seconds: 0.6, notes: run('pluck', 'E4 C4', {apart: 0.16, lasts: 0.42})},
  wrong_02: {seconds: 0.6, notes: run('pluck', 'D4 B3', {apart: 0.16, lasts: 0.42})},
  star: {seconds: 0.5, notes: run('bell', 'E6 B6', {apart: 0.08})},
  xz_1_comp: {seconds: 0.8, notes: run('bell', 'G5 C6', {apart: 0.15, lasts: 0.6})},
  xz_2_comp: {seconds: 0.8, notes: run('bell', 'C6 G6', {apart: 0.15, lasts: 0.6})},

  win: {
    seconds: 1.2,
    notes: [
      ...run('bell', 'C5 E5 G5 C6', {apart: 0.11, lasts: 0.85}),
      ...run('bell', 'E6', {at: 0.33, lasts: 0.85, loud: 0.6}),
      hiss(0.33, 0.6),
    ],
  },
  finish_level: {
    seconds: 1.2,
    notes: [
      ...run('bell', 'G5 G5 C6', {apart: 0.12, lasts: 0.7}),
      ...run('pluck', 'C4 E4 G4', {apart: 0.12, lasts: 0.6, loud: 0.6}),
      ...run('bell', 'E6', {at: 0.4, lasts: 0.8}),
      hiss(0.4, 0.7),
    ],
  },
  lose: {seconds: 1.4, notes: run('pluck', 'G4 E4 C4', {apart: 0.35, lasts: 0.7})},
  unit_done: {seconds: 2, notes: fanfare('C5 E5 G5 E5', 'C5 G5 C6 E6')},
  new_unit_unlock: {seconds: 2, notes: fanfare('F5 A5 C6 A5', 'F5 C6 F6')},
  finish_course_test: {seconds: 2, notes: fanfare('G5 B5 D6 B5', 'G5 D6 G6')},

  add_coins: {seconds: 0.8, notes: coins('B5 E6 B5 E6')},
  claimed_coins: {seconds: 1.2, notes: coins('B5 E6 B5 E6 C#6 F#6 C#6 F#6')},
  daily_gift_coins: {seconds: 1.5, notes: coins('B5 E6 B5 E6 C#6 F#6 C#6 F#6 D#6 G#6 D#6 G#6')},
  not_enough_coins: {
    seconds: 2.2,
    notes: [...run('pluck', 'G4 F#4 F4', {apart: 0.4, lasts: 0.5}), ...run('pluck', 'E4', {at: 1.2, lasts: 0.95})],
  },

  claimed_badge: {seconds: 1.8, notes: fanfare('G5 G5 G5', 'C6 E6 G6')},
  acquired_gift: {seconds: 1.5, notes: fanfare('E5 A5', 'C#6 E6 A6', {lasts: 1.2})},
  daily_gift: {seconds: 1.7, notes: fanfare('D5 F#5 A5', 'D6 F#6')},
  open_daily_gift_box: {
    seconds: 2,
    notes: [...run('thud', 'E4', {lasts: 0.25}), ...fanfare('C5 F5 A5', 'C6 F6 A6', {at: 0.25})],
  },
  open_box: {
    seconds: 0.8,
    notes: [...run('thud', 'E4', {lasts: 0.25}), ...run('sweep', 'G4', {to: 'G5', at: 0.22, lasts: 0.55})],
  },
  locked_gift: {seconds: 0.4, notes: run('thud', 'E4 C4', {apart: 0.15, lasts: 0.22})},

  laugh: {seconds: 0.9, notes: run('sweep', 'G5 A5 G5 F5 E5', {apart: 0.17, to: 'C6', lasts: 0.15})},
  report_show: {
    seconds: 1,
    notes: [...run('sweep', 'C5', {to: 'C6', lasts: 0.4}), ...run('bell', 'E6', {at: 0.35, lasts: 0.6})],
  },
  start_video_level: {
    seconds: 1.5,
    notes: [
      ...run('thud', 'E4 E4 E4 E4 E4 E4 E4 E4 E4 E4', {apart: 0.08, lasts: 0.12, loud: 0.7}),
      ...run('bell', 'C6 E6', {at: 0.85, lasts: 0.6}),
    ],
  },
  big_sun_active: {
    seconds: 1.2,
    notes: [
      ...run('sweep', 'G4', {to: 'G5', lasts: 0.5}),
      ...run('bell', 'C6 E6 G6', {apart: 0.06, at: 0.42, lasts: 0.65, loud: 0.7}),
    ],
  },
  small_sun_active: {
    seconds: 0.7,
    notes: [...run('sweep', 'C5', {to: 'G5', lasts: 0.25}), ...run('bell', 'C6', {at: 0.2, lasts: 0.48})],
  },
  // As long as the sparkle on the screen.
  star_enter: {
    seconds: 2.95,
    notes: [
      ...run('bell', 'C5 E5 G5 C6 D6 E6 G6 C7', {apart: 0.27, lasts: 0.95}),
      ...[0.54, 1.35, 1.89].map(at => hiss(at, 0.9, 0.4)),
    ],
  },
  // Played in a loop.
  fireworks: {
    seconds: 4,
    notes: ['C6', 'E6', 'D6'].flatMap((to, i) => [
      ...run('sweep', 'C5', {to, at: i * 1.2, lasts: 0.45, loud: 0.5}),
      ...run('thud', 'C4', {at: i * 1.2 + 0.45, lasts: 0.5, loud: 0.6}),
      hiss(i * 1.2 + 0.45, 1, 1.2),
    ]),
  },
};
