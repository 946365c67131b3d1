// A question with its own picture: wrong cards disappear, pieces move to their places.
import {C, el, g, ln, type N, rc, round} from '../art/kit';
import {solveBoard} from '../questions/board';
import {spaced} from '../questions/groups';
import {cellsIn} from '../questions/makers/arithmetic/drawing';
import type {Option, Question} from '../questions/types';
import {between, fade, part, pop} from './motion';
import {answerText, sentence, term, widthOf} from './writing';

const tick = (x: number, y: number): N[] => [
  el(x, y, 11, 11, C.green),
  ln(`M${x - 5} ${y}L${x - 1.5} ${y + 4}L${x + 5.5} ${y - 4}`, C.white, 3.4),
];

/** A card or piece, `size` wide around (x, y). */
export function card({value, label, show}: Option, x: number, y: number, size: number, rim: string): N {
  const words = label ?? answerText(value);
  const length = typeof words === 'string' ? widthOf(words) : Math.max(widthOf(words.zh), widthOf(words.en));
  // "5 groups of 3" would be too small in one line.
  const isLong = typeof words !== 'string' && length > 5 && words.en.includes(' ');
  const face = show ?? (isLong ? [sentence(words, 50, 50, 88)] : term(words, 50, 50, Math.min(46, 88 / length)));
  return g(0, 0, [rc(2, 4, 96, 96, 16, C.cloudEdge), rc(2, 0, 96, 97, 16, C.white, {s: rim, line: 4}), ...face], {
    x0: round(x - size / 2),
    y0: round(y - size / 2),
    sc: round(size / 100),
  });
}

/** Each card is looked at in turn; in the end the right one stands out. */
function choosing({options, answer, show}: Question) {
  const size = show.length ? 58 : Math.min(96, 300 / options.length - 8);
  const [xs, y] = [spaced(options.length, size + 10), show.length ? 170 : 100];
  const right = options.findIndex(({value}) => value === answer);
  return (at: number): N[] => {
    const seen = part(at, 0.2, 0.8) * options.length;
    return [
      ...(show.length ? [g(0, 0, show, {x0: 49, y0: 0, sc: 0.69})] : []),
      ...options.flatMap((option, i) => {
        const isLooked = at > 0.2 && Math.floor(seen) === i;
        const isRight = i === right && seen > i + 0.7;
        const lift = isLooked ? 5 * Math.sin(Math.PI * (seen - i)) : 0;
        const drawn = card(option, xs[i]!, y - lift, size, isRight ? C.green : isLooked ? C.yellow : C.line);
        const gone = i === right ? 0 : 0.72 * part(seen, i + 0.7, i + 1);
        return [
          ...fade([drawn], 1 - gone),
          ...(isRight
            ? pop(
                tick(xs[i]! + size / 2 - 4, y - size / 2 + 4),
                xs[i]! + size / 2,
                y - size / 2,
                part(seen, i + 0.7, i + 1),
              )
            : []),
        ];
      }),
    ];
  };
}

/** The pieces move from the tray to where they belong. */
function placing(question: Question) {
  const {options, show, board} = question;
  const {targets, supply} = board!;
  const scale = 0.76;
  const solved = solveBoard(question);
  const tray = spaced(options.length, Math.min(54, 306 / options.length));
  const side = Math.min(44, 306 / options.length - 6);
  const moves = solved.flatMap((values, place) => {
    const {x, y, w, h} = targets[place]!;
    const cells = cellsIn({x: 38 + x * scale, y: y * scale, w: w * scale, h: h * scale}, values.length, 70);
    return values.map((value, i) => ({value, to: cells.at(i), size: cells.side * 0.92}));
  });
  return (at: number): N[] => {
    const now = part(at, 0.15, 0.95) * moves.length;
    const taken = new Set(supply === 'once' ? moves.slice(0, Math.ceil(now)).map(({value}) => value) : []);
    return [
      g(0, 0, show, {x0: 38, y0: 0, sc: scale}),
      ...targets.map(({x, y, w, h}) =>
        rc(38 + x * scale, y * scale, w * scale, h * scale, 7, 'none', {s: C.lilac, line: 1.6, o: 0.8}),
      ),
      ...options.flatMap((option, i) =>
        fade([card(option, tray[i]!, 177, side, C.line)], taken.has(option.value) ? 0.25 : 1),
      ),
      ...moves.flatMap(({value, to, size}, i) => {
        const way = part(now, i, i + 0.8);
        const from = options.findIndex(option => option.value === value);
        if (!way || from < 0) return [];
        const [x, y] = [between(tray[from]!, to.x, way), between(177, to.y, way)];
        return [card(options[from]!, x, y, between(side, size, way), way < 1 ? C.yellow : C.green)];
      }),
    ];
  };
}

export function pictured(question: Question): (at: number) => N[] {
  if (question.board) return placing(question);
  if (question.by === 'choice' && !question.text) return choosing(question);
  // Zooms in a little and back.
  return at => {
    const size = 1 + 0.05 * Math.sin(Math.PI * part(at, 0.3, 0.8));
    return [g(0, 0, question.show, {x0: round(160 * (1 - size)), y0: round(100 * (1 - size)), sc: round(size)})];
  };
}
