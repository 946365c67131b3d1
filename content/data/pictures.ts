import type {ResourceImageRef} from '#/data/types/resources';
import {C, g, type N, rc} from '../art/kit';
import {letter} from '../art/letter';
import {type Picture, writePicture} from '../art/render';
import type {Output} from '../Output';
import type {Skill} from '../questions/skills';
import type {Lesson} from './lessons';
import {type MotifName, motifs} from './motifs';

export const PICTURES = 'content/out/package/local_assets/resources_in_writablepath/ResourcePack/resource_-1/images';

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
export const lessonPicture = ({type, skills}: Lesson) =>
  type === 'normal' ? skillPicture(skills[0]!) : reference(`s_${ownMotifs[type]}`);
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

/** Gives the names of all of them. */
export async function writePictures(output: Output) {
  for (const [name, drawn] of Object.entries(drawings)) {
    await writePicture(output, drawn, `${PICTURES}/${name}.png`, `content/out/cdn/zubrix/images/${name}`);
  }
  return Object.keys(drawings);
}
