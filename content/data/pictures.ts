import type {ResourceImageRef} from '#/data/types/resources';
import {C, g, mix, type N, rc} from '../art/kit';
import {letter} from '../art/letter';
import {glyph, plate} from '../art/parts';
import {type Picture, writeAll, writePicture} from '../art/render';
import {unitCard} from '../art/unitCard';
import type {Output} from '../Output';
import {levels, type Skill} from '../questions/skills';
import type {Lesson} from './lessons';
import {type MotifName, motifs} from './motifs';

export const PICTURES = 'content/out/package/local_assets/resources_in_writablepath/ResourcePack/resource_-1/images';
const PRACTICE_PICTURES = 'content/out/package/local_assets/images';

const signs: Record<string, MotifName> = {'+': 'plus', '-': 'minus', '*': 'times', '/': 'divide'};
const isMotif = (name: string): name is MotifName => name in motifs;

function motifOf({maker, argument}: Skill): MotifName {
  if (maker === '=') return signs[/[+*/-]/.exec(argument.replace(/\{\w\/\w\}/g, ''))?.[0] ?? '+']!;
  const own = `${maker}_${argument.replaceAll(' ', '_')}`;
  if (isMotif(own)) return own;
  if (!isMotif(maker)) throw new Error(`Nothing is drawn for "${maker}" yet`);
  return maker;
}
const ownMotifs = {operation: 'make', calculate: 'sums', course_test: 'test', report: 'report'} as const;

const reference = (name: string): ResourceImageRef => ({
  local: `resource_-1/images/${name}.png`,
  remote_url: `zubrix/images/${name}`,
});
export const skillPicture = (skill: Skill) => reference(`s_${motifOf(skill)}`);
export const testPicture = reference(`s_${ownMotifs.course_test}`);
/** The middle one of several skills, because a unit's first skill often looks like that of the unit before. */
export const lessonPicture = ({type, skills}: Lesson) =>
  type === 'normal' ? skillPicture(skills[Math.floor(skills.length / 2)]!) : reference(`s_${ownMotifs[type]}`);
/** Wide, for the page about a unit. */
export const cardPicture = (skill: Skill) => reference(`u_${motifOf(skill)}`);
const tagMarks = {
  learn: ['bulb', C.amber],
  ways: ['puzzle', C.violet],
  goal: ['flag', C.red],
  time: ['clock', C.sky],
} as const;
export const tagPicture = (kind: keyof typeof tagMarks) => reference(`tag_${kind}`);
export const levelPicture = (level: number) => reference(`level_${level}`);

/** What the level is about, and its number on a corner of the card. */
const levelMotifs: MotifName[] = [
  'shape',
  'count',
  'bond',
  'plus',
  'place',
  'minus',
  'cash',
  'ruler',
  'times',
  'area',
  'divide',
  'part',
  'angle',
  'ways',
  'chart',
];

function levelDrawing(level: number): N[] {
  const {ground, draw} = motifs[levelMotifs[level]!];
  return [
    rc(0, 0, 160, 160, 28, ground),
    g(0, 0, draw(), {sc: 0.82, x0: -6, y0: 2}),
    rc(48, 118, 64, 34, 17, C.violet),
    letter(`L${level}`, 80, 143, 24, C.white),
  ];
}

const drawings: Record<string, Picture> = {
  ...Object.fromEntries(
    Object.entries(motifs).map(([name, {ground, draw}]) => [
      `s_${name}`,
      {w: 210, h: 160, kids: [rc(0, 0, 210, 160, 0, ground), ...draw()]},
    ]),
  ),
  ...Object.fromEntries(levelMotifs.map((_, level) => [`level_${level}`, {w: 160, h: 160, kids: levelDrawing(level)}])),
};

/** Not shipped: the phone downloads these when it shows them. */
const onlineDrawings: Record<string, Picture> = {
  ...Object.fromEntries(
    Object.entries(motifs).map(([name, {ground, draw}], place) => [`u_${name}`, unitCard(ground, draw(), place)]),
  ),
  ...Object.fromEntries(
    Object.entries(tagMarks).map(([kind, [mark, colour]]) => [
      `tag_${kind}`,
      {
        w: 75,
        h: 75,
        kids: [
          rc(0, 0, 75, 75, 18, mix(colour, C.white, 0.82)),
          ...plate(37.5, 36, 24, colour),
          glyph(mark, 37.5, 35.5, 30, C.white),
        ],
      },
    ]),
  ),
};

/** Names of the pictures that practice sections show. */
const practised = new Set(
  levels.flatMap(({units}) => units.flatMap(({skills}) => skills.map(skill => `s_${motifOf(skill)}`))),
);

/** Returns the names of the pictures that a phone can have in its own files. */
export async function writePictures(output: Output) {
  await writeAll(Object.entries(drawings), (name, drawn) => {
    // The practice cards look for a skill's picture here.
    const forPractice = practised.has(name) ? [`${PRACTICE_PICTURES}/${name}.png`] : [];
    const files = [`${PICTURES}/${name}.png`, `content/out/cdn/zubrix/images/${name}`, ...forPractice];
    return writePicture(output, drawn, ...files);
  });
  await writeAll(Object.entries(onlineDrawings), (name, drawn) =>
    writePicture(output, drawn, `content/out/cdn/zubrix/images/${name}`),
  );
  return Object.keys(drawings);
}
