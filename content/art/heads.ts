import {C, el, g, ln, round, sh, two, type N} from './kit';

export type Coat = {
  fur: string;
  edge: string;
  inner: string;
  belly: string;
  scarf: string;
  blush?: string;
  foot?: {fur: string; edge: string};
};
export const coats = {
  rabbit: {fur: '#ffffff', edge: '#cdcaf1', inner: '#ffb9cb', belly: '#f3f1ff', scarf: C.yellow, blush: '#ffb4c6'},
  blue: {
    fur: '#6dbcff',
    edge: '#3f97ea',
    inner: '#f6fbff',
    belly: '#d5eeff',
    scarf: C.white,
    foot: {fur: '#ffb12e', edge: '#e98a0c'},
  },
  green: {fur: '#6be3a4', edge: '#36c487', inner: '#ffffff', belly: '#dffbe9', scarf: C.yellow, blush: '#ffa8b0'},
  red: {fur: '#ff8468', edge: '#e65c4b', inner: '#fff6ef', belly: '#fff0e6', scarf: C.violet, blush: '#ffb0a6'},
  orange: {fur: '#ffcf80', edge: '#f19a45', inner: '#fff6e2', belly: '#fff1d3', scarf: C.sky, blush: '#ff9f84'},
} satisfies Record<string, Coat>;
export type Who = keyof typeof coats;
export const friends = Object.keys(coats) as Who[];

type Face = {eyes: 'open' | 'laughing' | 'shut'; mouth?: string; brows?: true; tears?: true};
const moods = {
  happy: {eyes: 'open', mouth: 'M51.5 78.5Q60 87 68.5 78.5'},
  joy: {eyes: 'laughing'},
  calm: {eyes: 'open', mouth: 'M55 80Q60 83 65 80'},
  sad: {eyes: 'open', mouth: 'M53.5 84Q60 78 66.5 84', brows: true},
  cry: {eyes: 'shut', mouth: 'M52.5 85Q60 77 67.5 85', brows: true, tears: true},
  sleep: {eyes: 'shut', mouth: 'M56 80.5Q60 83.5 64 80.5'},
} satisfies Record<string, Face>;
export type Mood = keyof typeof moods;

/** What is drawn behind the skull. */
const behind: Record<Who, (coat: Coat) => N[]> = {
  rabbit: ({fur, edge, inner}) =>
    two(
      g(
        44,
        36,
        [
          sh('M33 44C21 20 23 -4 37 -4C51 -4 54 18 54 42Z', edge),
          sh('M32 44C20 20 23 -4.5 36.5 -4.5C50 -4.5 52.5 18 52.5 42Z', fur),
          sh('M38.5 38C31 22 31 5 37.5 5C44.5 5 46.5 21 46 37Z', inner),
        ],
        {rot: -5},
      ),
    ),
  blue: ({fur, edge}) =>
    two(
      g(0, 0, [sh('M20 54C14 36 11 17 17 14Q34 17 54 34Z', edge), sh('M22 48C18 34 17 23 20.5 21Q34 23 48 34Z', fur)]),
    ),
  green: ({fur}) => two(el(37, 34, 17.5, 17.5, fur)),
  red: ({fur, inner}) =>
    two(
      g(0, 0, [
        sh('M18 52C13 30 14 7 22 5C33 4 48 20 54 33Z', fur),
        sh('M25 42C22 30 21.5 18 25.5 17.5C32 18 40 27 44 34Z', inner),
        sh('M15.5 20C16 12 18.5 5.5 22 5C28 4.5 33.5 8.5 38.5 13.5Q24 14 15.5 20Z', '#8f3f4d'),
      ]),
    ),
  orange: ({fur, edge, inner}) => [
    ...Array.from({length: 11}, (_, i) => {
      const turn = ((i * 26 + 140) * Math.PI) / 180;
      return el(round(60 + 43 * Math.cos(turn)), round(62 + 34 * Math.sin(turn)), 13, 13, edge);
    }),
    ...two(el(25, 36, 11, 11, fur)),
    ...two(el(26, 37, 6, 6, inner)),
  ],
};
/** Markings on the face, below eyes and nose. */
const mask: Partial<Record<Who, (coat: Coat) => N[]>> = {
  blue: ({inner}) => two(el(42.5, 64, 18, 18.5, inner)),
  green: ({inner}) => two(el(37, 34, 12, 12, inner)),
  red: ({inner}) => [
    sh(
      'M15.5 66C24 62 36 63 45 70Q53 68 60 62Q67 68 75 70C84 63 96 62 104.5 66C102 84 82 96.5 60 96.5C38 96.5 18 84 15.5 66Z',
      inner,
    ),
  ],
  orange: ({inner}) => [el(60, 80, 18, 12, inner)],
};

function eyes(kind: Face['eyes'], x: number, y: number): N[] {
  if (kind === 'open') {
    return [x, 120 - x].flatMap(at => [
      el(at, y, 6, 7.8, C.ink),
      el(at - 1.8, y - 3, 2.4, 2.8, C.white),
      el(at + 2, y + 3.3, 1.2, 1.3, C.white, {o: 0.8}),
    ]);
  }
  const lid =
    kind === 'laughing'
      ? `M${x - 7} ${y + 2.5}Q${x} ${y - 9} ${x + 7} ${y + 2.5}`
      : `M${x - 7} ${y}Q${x} ${y + 6} ${x + 7} ${y}`;
  return two(ln(lid, C.ink, 3.2));
}
const nose = (who: Who): N[] => {
  if (who === 'green') return [];
  if (who === 'blue') return [sh('M52.5 70Q60 63.5 67.5 70Q64 84 60 84Q56 84 52.5 70Z', C.amber)];
  return [sh('M55 71Q60 68.5 65 71Q63 76 60 76Q57 76 55 71Z', who === 'rabbit' ? C.pink : C.ink)];
};

/** The layers of a head from rear to front, for rigs that move them apart. */
export function headParts(who: Who, mood: Mood = 'happy') {
  const coat: Coat = coats[who];
  const face: Face = moods[mood];
  const [x, y] = who === 'green' ? ([37, 34] as const) : ([41, 64] as const);
  const mouth = face.mouth
    ? ln(face.mouth, C.ink, 2.8)
    : g(0, 0, [
        sh('M49.5 78Q60 82 70.5 78Q69.5 91 60 91Q50.5 91 49.5 78Z', '#a82c4b'),
        sh('M54 88Q60 83.5 66 88Q63.5 91 60 91Q56.5 91 54 88Z', '#ff8fa3'),
      ]);
  return {
    ears: behind[who](coat),
    skull: [
      el(60, 63.5, 45, 34.5, coat.edge),
      sh('M60 27.5C86 27.5 105 43 105 62C105 82 86 96 60 96C34 96 15 82 15 62C15 43 34 27.5 60 27.5Z', coat.fur),
      ...(mask[who]?.(coat) ?? []),
      ...(coat.blush ? two(el(27, 77, 7.5, 5, coat.blush, {o: 0.75})) : []),
    ],
    eyes: [
      ...eyes(face.eyes, x, y),
      ...(face.brows && who !== 'green'
        ? two(ln(`M${x - 7} ${y - 12}Q${x - 1} ${y - 13} ${x + 4} ${y - 17}`, C.ink, 2.6))
        : []),
      ...(face.tears
        ? two(
            sh(
              `M${x - 6} ${y + 6}C${x - 12} ${y + 15} ${x - 11} ${y + 20} ${x - 6} ${y + 20}C${x - 1} ${y + 20} ${x} ${y + 15} ${x - 6} ${y + 6}Z`,
              C.sky,
            ),
          )
        : []),
    ],
    nose: nose(who),
    mouth: who === 'blue' ? [] : [mouth],
  };
}

export const head = (who: Who, mood: Mood = 'happy', tilt = 0): N =>
  g(60, 96, Object.values(headParts(who, mood)).flat(), {rot: tilt});
