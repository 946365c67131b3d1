import type {ResourceImageRef} from '#/data/types/resources';
import {C, g, type N, picture, rc} from '../art/kit';
import {letter} from '../art/letter';
import {png} from '../art/render';
import type {Output} from '../Output';
import type {Skill} from '../questions/skills';
import type {Lesson} from './lessons';
import {type MotifName, motifs} from './motifs';

const VERSION = 1;
const PIXELS_PER_UNIT = 3;
export const PICTURES = 'content/out/package/local_assets/resources_in_writablepath/ResourcePack/resource_-1/images';

const signs: Record<string, MotifName> = {'+': 'plus', '-': 'minus', '*': 'times', '/': 'divide'};
const isMotif = (name: string): name is MotifName => name in motifs;

function motifOf({maker, argument}: Skill): MotifName {
  if (maker === '=') return signs[/[+*/-]/.exec(argument.replace(/\{\w\/\w\}/g, ''))?.[0] ?? '+']!;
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

/** Draws what changed, and gives all of them by file name. */
export async function writePictures(output: Output) {
  const drawn = [
    ...Object.entries(motifs).map(([name, {ground, draw}]) => ({
      name: `s_${name}`,
      svg: picture(210, 160, [rc(0, 0, 210, 160, 0, ground), ...draw()]),
    })),
    ...levelMotifs.map((_, level) => ({name: `level_${level}`, svg: picture(160, 160, levelDrawing(level))})),
  ];
  for (const {name, svg} of drawn) {
    const draw = () => png(svg, PIXELS_PER_UNIT);
    await output.make(`${PICTURES}/${name}.png`, `${VERSION} ${svg}`, draw);
    await output.make(`content/out/cdn/zubrix/images/${name}`, `${VERSION} ${svg}`, draw);
  }
  return drawn.map(({name}) => name);
}
