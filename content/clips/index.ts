// Lesson films as functions of time: four worked questions of a skill, presented by one of the friends.
import {cast, friends, type Mood, type Who} from '../art/cast';
import {C, el, g, ln, type N, rc, round, tx} from '../art/kit';
import {skills} from '../questions/skills';
import {lessonOf, QUESTIONS} from './lessons';
import {fade, part, pop} from './motion';
import type {Worked} from './Worked';
import {formula, sentence} from './writing';

export const WIDTH = 640;
export const HEIGHT = 360;

/** The length of a video; its id is the code of the skill that it explains. 0 for an unknown id. */
export function clipSeconds(id: string | number) {
  const code = Number(id);
  return skills.has(code) ? 40 + (code % 36) : 0;
}

type Film = {id: string; who: Who; questions: Worked[]};
let last: Film | undefined;
/** Keeps the last film, so that its questions are made once and not for each picture. */
function filmOf(id: string) {
  if (last?.id === id) return last;
  const skill = skills.get(Number(id));
  if (!skill) throw new Error(`No such video: ${id}`);
  last = {id, who: friends[(skill.code + Math.floor(skill.code / 10)) % friends.length]!, questions: lessonOf(skill)};
  return last;
}

const BOARD = {x: 18, y: 16, w: 470, h: 322};
const MIDDLE = BOARD.x + BOARD.w / 2;

const room: N[] = [
  rc(0, 0, WIDTH, HEIGHT, 0, '#bfe6ff'),
  ...Array.from({length: 9}, (_, i) => rc(i * 80 - 10, 0, 40, 290, 0, '#b3e0fd')),
  rc(0, 286, WIDTH, 74, 0, '#ffd9a0'),
  rc(0, 286, WIDTH, 7, 0, '#f3bd78'),
  rc(BOARD.x - 8, BOARD.y - 6, BOARD.w + 16, BOARD.h + 18, 28, '#e39a4e'),
  rc(BOARD.x - 8, BOARD.y - 8, BOARD.w + 16, BOARD.h + 14, 28, '#f7b96b'),
  rc(BOARD.x, BOARD.y, BOARD.w, BOARD.h, 21, C.white),
];

/** The elapsed time, beside a small watch. */
function watch(seconds: number): N[] {
  const turn = (seconds % 60) * 6;
  const time = `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;
  return [
    rc(524, 14, 102, 36, 18, C.night, {o: 0.88}),
    el(543, 32, 12, 12, C.white),
    g(543, 32, [ln('M543 32V24', C.red, 2.8)], {rot: turn}),
    tx(time, 590, 32, 21, C.white),
  ];
}

function teacher(who: Who, seconds: number, mood: Mood, left: number, right: number): N {
  const breath = Math.sin(seconds * 2.6);
  const hop = mood === 'joy' ? Math.abs(Math.sin(seconds * 5)) * 12 : 0;
  return g(0, 0, [cast(who, mood, left + breath * 4, right, breath * 3)], {x0: 490, y0: round(130 - hop), sc: 1.12});
}

/** The question appears, is worked out, and its answer stays visible for a while. */
function board({ask, text, answer, show}: Worked, at: number): N[] {
  const isKnown = at > 0.8;
  const scale = text || answer ? 1.02 : 1.26;
  const [x, y] = [MIDDLE - 160 * scale, 76];
  return [
    ...pop([sentence(ask, MIDDLE, 48, 440)], MIDDLE, 48, part(at, 0, 0.05)),
    ...fade([g(0, 0, show(part(at, 0.12, 0.78)), {x0: round(x), y0: y, sc: scale})], part(at, 0.03, 0.08)),
    ...(answer
      ? fade(formula(text?.includes('()') ? text : '()', answer, MIDDLE, 311, isKnown), part(at, 0.05, 0.1))
      : []),
  ];
}

/**
 * The first picture, which also is the cover: the last question, solved, and large enough for a small card. It lies
 * high, because the list of videos writes the length over the lower left corner.
 */
function title({who, questions}: Film, seconds: number): N[] {
  const {text, answer, show} = questions.at(-1)!;
  const isSum = text && answer;
  const scale = isSum ? 1.15 : 1.3;
  return [
    ...room,
    g(0, 0, show(1), {x0: MIDDLE - 160 * scale, y0: isSum ? 96 : 28, sc: scale}),
    ...(isSum ? [g(0, 0, formula(text, answer, 0, 0, true), {x0: MIDDLE, y0: 58, sc: 1.12})] : []),
    teacher(who, seconds, 'happy', 22, 150),
  ];
}

const INTRO = 2.5;

/** The picture of a video at a time in seconds, 640 × 360 units, in both languages. */
export function clip(id: string, seconds: number): N[] {
  const film = filmOf(id);
  if (seconds <= 0) return title(film, 0);
  const length = (clipSeconds(id) - INTRO) / QUESTIONS;
  const time = Math.max(seconds - INTRO, 0);
  const place = Math.min(Math.floor(time / length), QUESTIONS - 1);
  const at = Math.min(time / length - place, 1);
  const isSolved = at > 0.8;
  return [
    ...(seconds < INTRO
      ? title(film, seconds)
      : [
          ...room,
          ...board(film.questions[place]!, at),
          teacher(film.who, seconds, isSolved ? 'joy' : 'happy', isSolved ? 145 : 100, isSolved ? 145 : 22),
        ]),
    ...watch(seconds),
  ];
}
