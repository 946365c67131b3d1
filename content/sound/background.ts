import type {Note, Sound} from './synthesiser';

/** 100 beats a minute, two places a beat. */
const PLACE = 0.3;
/** Eight places a bar; "-" is a rest. It begins and ends on rests, so that nobody hears the gap when it starts again. */
const melody = `
  -  E5 G5 -  A5 G5 E5 -    D5 -  E5 G5 E5 -  -  -
  -  E5 G5 -  A5 C6 A5 -    G5 -  E5 D5 C5 -  -  -
  -  A5 C6 -  A5 G5 E5 -    G5 -  A5 G5 D5 -  -  -
  -  E5 D5 -  C5 D5 E5 -    G5 -  A5 C6 G5 -  -  -
  -  E5 G5 -  A5 G5 E5 -    D5 -  C5 -  -  -  -  -`;
/** Two a bar. */
const bass = 'C3 G3 C3 G3 F3 C3 C3 G3 A3 E3 G3 D3 F3 C3 G3 D3 C3 G3 G3 C3';
/** The upper notes of the chord under each bar. */
const chords = ['E4 G4', 'E4 G4', 'F4 A4', 'E4 G4', 'E4 A4', 'D4 G4', 'F4 A4', 'D4 G4', 'E4 G4', 'E4 G4'];

const tune = melody
  .trim()
  .split(/\s+/)
  .flatMap((pitch, i): Note[] =>
    pitch === '-' ? [] : [{voice: 'pluck', pitch, at: i * PLACE, lasts: 0.75, loud: 0.5}],
  );
const ground = bass
  .split(' ')
  .map((pitch, i): Note => ({voice: 'bell', pitch, at: i * 4 * PLACE, lasts: 1.15, loud: 0.55}));
const strums = chords.flatMap((chord, bar) =>
  [2, 6].flatMap(place =>
    chord
      .split(' ')
      .map((pitch): Note => ({voice: 'pluck', pitch, at: (bar * 8 + place) * PLACE, lasts: 0.4, loud: 0.18})),
  ),
);
const shaker = Array.from({length: 40}, (_, beat): Note => ({
  voice: 'hiss',
  pitch: 'C4',
  at: (beat * 2 + 1) * PLACE,
  lasts: 0.09,
  loud: 0.16,
}));

export const background: Sound = {seconds: 24, notes: [...tune, ...ground, ...strums, ...shaker]};
