import type {Note, Sound} from './synthesiser';

/** Two bass strings and two higher ones, tuned to the chord. */
const chords: Record<string, string[]> = {
  C: ['C3', 'G3', 'E4', 'G4'],
  Dm: ['D3', 'A3', 'F4', 'A4'],
  D: ['D3', 'A3', 'D4', 'F#4'],
  Em: ['E3', 'B3', 'E4', 'G4'],
  F: ['F3', 'C4', 'F4', 'A4'],
  G: ['G3', 'D3', 'B3', 'D4'],
  Am: ['A3', 'E3', 'C4', 'E4'],
};

const bass = {voice: 'bell', lasts: 1.15} as const;
const pick = {voice: 'pluck', lasts: 0.6, loud: 0.35} as const;

interface Song {
  seconds: number;
  voice: Note['voice'];
  /** A pitch, "-" to hold it, or "." for a rest. Rests at both ends hide the gap when it starts again. */
  melody: string;
  /** One chord per bar. */
  harmony: string;
  /** Which strings sound at each place of a bar. */
  strum: string;
}

function music({seconds, voice, melody, harmony, strum}: Song): Sound {
  const places = melody.trim().split(/\s+/);
  const place = seconds / places.length;
  const tune = places.flatMap((pitch, i): Note[] => {
    if (pitch === '-' || pitch === '.') return [];
    const end = places.findIndex((next, j) => j > i && next !== '-');
    return [{voice, pitch, at: i * place, lasts: (end + 1 - i) * place}];
  });

  const bars = harmony.split(' ');
  const beats = strum.split(' ');
  // The last half bar rings out.
  const accompaniment = places.slice(0, -beats.length / 2).flatMap((_, i) => {
    const chord = chords[bars[Math.floor(i / beats.length)]!]!;
    const strings = beats[i % beats.length]!;
    return chord.flatMap((pitch, string): Note[] => {
      if (!strings.includes(`${string}`)) return [];
      return [{pitch, at: i * place, ...(string < 2 ? bass : pick)}];
    });
  });
  return {seconds, loud: 0.4, notes: [...tune, ...accompaniment]};
}

export const bgm = music({
  seconds: 24,
  voice: 'pluck',
  melody: `
    .  E5 G5 E5 D5 -  C5 -    .  E5 G5 E5 A5 -  G5 -
    .  A5 C6 A5 G5 -  A5 -    G5 -  E5 -  D5 -  -  .
    .  E5 G5 E5 D5 -  C5 -    .  E5 G5 A5 C6 -  A5 -
    .  A5 C6 A5 G5 -  D5 -    C5 -  -  -  .  .  .  .
    .  A4 C5 D5 E5 -  D5 -    G4 -  -  -  -  -  -  .`,
  harmony: 'C Am F G C Am F C Am G',
  strum: '0 . 23 . 1 . 23 .',
});

/** Calm, because it plays while a child does sums. */
export const exercise = music({
  seconds: 24,
  voice: 'pluck',
  melody: `
    .  .  D5 -  B4 -  D5 -    E5 -  -  -  D5 -  -  -
    .  .  G5 -  E5 -  D5 -    B4 -  A4 -  -  -  .  .
    .  .  D5 -  B4 -  D5 -    G5 -  -  -  E5 -  -  -
    .  .  D5 -  B4 -  A4 -    G4 -  -  -  -  -  -  .`,
  harmony: 'G Em C D G Em D G',
  strum: '0 . 2 . 1 . 3 .',
});

export const waltz = music({
  seconds: 20,
  voice: 'bell',
  melody: `
    .  .  G4 -  C5 -    E5 -  -  -  G5 -    A5 -  -  -  G5 -    E5 -  -  -  .  .
    .  .  D5 -  F5 -    G5 -  -  -  D5 -    E5 -  -  -  C5 -    D5 -  -  -  .  .
    .  .  G4 -  C5 -    E5 -  -  -  G5 -    A5 -  -  -  C6 -    G5 -  -  -  E5 -
    F5 -  A5 -  F5 -    G5 -  -  -  B4 -    C5 -  -  -  -  -    .  .  .  .  .  .`,
  harmony: 'C Em F C Dm G Am G C Em F C Dm G C C',
  strum: '0 . 23 . 23 .',
});
