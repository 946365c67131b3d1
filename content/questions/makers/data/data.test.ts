import {inLanguage, type Language, type N} from '../../../art/kit';
import type {Question} from '../../types';
import {total} from '../shared/lists';
import {expectSolved, numbersIn, type SeenThing, textsIn, thingsIn} from '../shared/testing';

/** The value at a height, by the scale's labels. */
function valueAt(show: N[], y: number) {
  const [zero, next] = textsIn(show).filter(({align}) => align === 'end');
  return Math.round((Number(next!.words) * (zero!.y - y)) / (zero!.y - next!.y));
}
const barsIn = (show: N[]) =>
  show.flatMap(node => (node.t === 'rc' && node.r === 3 ? {x: node.x + node.w / 2, count: valueAt(show, node.y)} : []));

type Counted = SeenThing & {count: number};
function aboutCounts({ask: {en}}: Question, entries: Counted[]) {
  const sorted = entries.toSorted((a, b) => b.count - a.count);
  const named = sorted.filter(({many}) => en.includes(` ${many}`));
  if (en.includes('order')) return sorted.map(({name}) => name).join('|');
  if (en.includes('difference')) return sorted[0]!.count - sorted.at(-1)!.count;
  if (en.startsWith('Which')) return sorted.at(en.includes('most') ? 0 : -1)!.name;
  if (named.length === 1) return named[0]!.count;
  const [first, second] = named.toSorted((a, b) => en.indexOf(a.many) - en.indexOf(b.many));
  return (first!.count - second!.count) * (en.includes('more') ? 1 : -1);
}

const tally = (language: Language) => (question: Question) => {
  const strokes = (nodes: N[]): number => total(nodes.map(node => (node.t === 'g' ? strokes(node.kids) : 1)));
  const rows = question.show.filter(node => node.t === 'g' && node.sc === undefined);
  const entries = thingsIn(question.show).map((piece, i) => ({
    ...piece,
    count: strokes(inLanguage([rows[i]!], language)),
  }));
  return question.board ? entries.map(({count}) => count).join('|') : aboutCounts(question, entries);
};

function barChart(question: Question) {
  const {show, ask} = question;
  const [bars, pieces] = [barsIn(show), thingsIn(show)];
  if (ask.en.includes('list')) {
    const listed = (count: number) => textsIn(show).find(({words, x}) => x > 228 && Number(words) === count)!;
    return bars.map(({count}) => pieces.find(({y}) => y === listed(count).y)!.name).join('|');
  }
  return aboutCounts(
    question,
    pieces.map(piece => ({...piece, count: bars.find(({x}) => Math.abs(x - piece.x) < 1)!.count})),
  );
}

function timetable({show, ask: {en}}: Question) {
  const minutes = (time: string) => numbersIn(time).reduce((hours, rest) => hours * 60 + rest);
  const cells = textsIn(show).map(({words}) => words);
  const rows = [3, 6, 9, 12].map(at => ({name: cells[at]!, start: cells[at + 1]!, end: cells[at + 2]!}));
  if (en.startsWith('Which'))
    return rows.find(({start, end}) => minutes(start) < minutes(en) && minutes(en) < minutes(end))?.name;
  const at = rows.findIndex(({name}) => en.includes(name));
  const {start, end} = rows[at]!;
  if (en.startsWith('When')) return en.includes('start') ? start : end;
  return en.includes('break') ? minutes(rows[at + 1]!.start) - minutes(end) : minutes(end) - minutes(start);
}

function lineChart({show, ask: {en}, board}: Question) {
  const points = show.flatMap(node =>
    node.t === 'el' ? {value: valueAt(show, node.y), day: textsIn(show).findLast(({x}) => x === node.x)!.words} : [],
  );
  const [lowest, ...rest] = points.toSorted((a, b) => a.value - b.value);
  const highest = rest.at(-1);
  if (board) return points.map(point => (point === highest ? 'highest' : point === lowest ? 'lowest' : '')).join('|');
  if (en.includes('which day')) return (en.includes('highest') ? highest : lowest)!.day;
  const [first, second] = points.filter(({day}) => en.includes(day));
  return second ? (second.value - first!.value) * (en.includes('rise') ? 1 : -1) : first!.value;
}

function average({show, ask, board}: Question) {
  if (board) return board.targets.map(() => thingsIn(show).length / board.targets.length).join('|');
  const counts = barsIn(show).map(({count}) => count);
  const [told] = numbersIn(ask.en);
  return told ? told * (counts.length + 1) - total(counts) : total(counts) / counts.length;
}

function chance({show, ask: {en}, options, board, keys}: Question) {
  const wanted = (pieces: SeenThing[]) => pieces.filter(({name}) => en.includes(` ${name}`)).length;
  const verdict = (pieces: SeenThing[]) =>
    wanted(pieces) === pieces.length ? 'certain' : wanted(pieces) ? 'maybe' : 'impossible';
  const pieces = thingsIn(show);
  if (board)
    return board.targets.map(({x, w}) => verdict(pieces.filter(piece => piece.x > x && piece.x < x + w))).join('|');
  if (keys) return `${wanted(pieces)}/${pieces.length}`;
  if (en.includes('How likely')) return verdict(pieces);
  const odds = options.map(({value, show: card = []}) =>
    show.length ? pieces.filter(({name}) => name === value).length : wanted(thingsIn(card)) / thingsIn(card).length,
  );
  const best = (en.includes('least') ? Math.min : Math.max)(...odds);
  return options
    .filter((_, i) => odds[i] === best)
    .map(({value}) => value)
    .join();
}

test.each([
  ['timetable', 943, timetable],
  ['tally marks in Chinese', 951, tally('zh')],
  ['tally marks in English', 951, tally('en')],
  ['bar chart', 952, barChart],
  ['comparing bars', 953, barChart],
  ['average', 1531, average],
  ['line chart', 1532, lineChart],
  ['chance', 1533, chance],
])('%s: the answer can be read from the picture', (_name, skill, solve) => {
  expectSolved([skill], solve);
});
