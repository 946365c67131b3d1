// Chooses the picture for a sum, and the sentence that goes with it.
import {C, type N} from '../../../art/kit';
import type {Random} from '../../Random';
import {things} from '../../things';
import type {ByLanguage} from '../../types';
import {pickTwo, range, repeat} from '../shared/lists';
import * as counting from './counters';
import {friends, PAINTS} from './drawing';
import {largeFigure, type Piece, someKind} from './figures';
import {barModel, joinedAreas, partners, saying} from './models';
import {purchaseOf} from './shop';
import {isRoundFirst, SIGNS, type Sum} from './Sum';
import {asking, bars, estimate, firstStep, type Illustration, inTens, inTwoParts, numerators, type Way} from './ways';
import {storyOf} from './word';
import {columnForm, longDivision} from './written';

function upToTen(random: Random, {values, operators, result, blank}: Sum): Illustration {
  const [first = 0, second = 0] = values;
  const {draw, many} = random.pick(things);
  if (blank >= 0 && operators[0] === '+') {
    const open = repeat(blank ? first : second, draw);
    return asking(
      `袋子里有几${many.zh}？`,
      `How many ${many.en} are in the bag?`,
      counting.hiddenPart(open, result, !blank),
    );
  }
  if (blank >= 0) {
    const pieces = counting.crossLast(repeat(first, draw), second);
    return asking(`原来有几${many.zh}？`, `How many ${many.en} were there at first?`, counting.wholeUnknown(pieces));
  }
  const added = values.filter((_, i) => operators[i - 1] !== '-');
  const isFramed = random.part() < 0.35;
  const kinds = isFramed ? random.shuffled(counting.counters) : repeat(3, draw);
  const groups = added.map((count, i) => repeat(count, kinds[i]!));
  const [taken = 0, further = 0] = values.filter((_, i) => operators[i - 1] === '-');
  const pieces = counting.crossLast(groups.flat(), taken, further);
  const isAdding = !operators.includes('-');
  if (isFramed) {
    const frame = counting.oneFrame(pieces);
    return isAdding
      ? asking('一共有几个？', 'How many are there in all?', frame)
      : asking('还剩几个？', 'How many are left?', frame);
  }
  if (isAdding) return asking(`一共有几${many.zh}？`, `How many ${many.en} in all?`, counting.sideBySide(groups, '+'));
  const nodes =
    added.length > 1
      ? counting.sideBySide([pieces.slice(0, first), pieces.slice(first)], '+')
      : counting.oneGroup(pieces);
  return asking(`还剩几${many.zh}？`, `How many ${many.en} are left?`, nodes);
}

function upToTwenty(random: Random, {values: [first = 0, second = 0], operators: [operator], result}: Sum) {
  const [piece, other] = counting.somePieces(random);
  if (operator === '+' && first < 10) {
    return asking(
      '先凑成十，再算一算',
      'Make a ten first, then add the rest.',
      counting.makeTen(first, second, piece, other),
    );
  }
  if (operator === '+') {
    const frames = counting.twoFrames([...repeat(first, piece), ...repeat(second, other)]);
    return asking('一共有多少个？', 'How many are there in all?', frames);
  }
  if (second === 10)
    return asking('拿走十个，还剩几个？', 'Take away ten. How many are left?', counting.breakTen(first, 10, piece));
  if (result < 10) {
    return asking(
      '先从10里减，再加上剩下的',
      'Take from the ten, then add the ones.',
      counting.breakTen(first, second, piece),
    );
  }
  return asking(
    '还剩多少个？',
    'How many are left?',
    counting.twoFrames(counting.crossLast(repeat(first, piece), second)),
  );
}

function tables(random: Random, {values: [first = 0, second = 0, third = 0], operators, result, remainder}: Sum) {
  const isCrowded = (operators[0] === '/' ? first : first * second) > 30;
  const piece = isCrowded ? random.pick(counting.counters) : random.pick(things).draw;
  if (operators[0] === '/') {
    const plates = counting.plates(repeat(result, repeat(second, piece)), repeat(remainder, piece));
    return remainder
      ? asking(
          `每${second}个一组，能分几组，还剩几个？`,
          `How many groups of ${second}, and how many left over?`,
          plates,
        )
      : asking(`每${second}个一组，能分成几组？`, `How many groups of ${second} are in ${first}?`, plates);
  }
  if (operators[1] === '-') {
    const pieces = counting.crossLast(repeat(first * second, piece), third);
    const groups = range(second).map(i => pieces.slice(i * first, (i + 1) * first));
    return asking('先算乘法，再算减法', 'Multiply first, then subtract.', counting.plates(groups));
  }
  const plates = counting.plates(repeat(second, repeat(first, piece)), repeat(third, piece));
  if (third) return asking('先算乘法，再算加法', 'Multiply first, then add.', plates);
  return random.part() < 0.5
    ? asking(`${second}个${first}是多少？`, `What do ${second} groups of ${first} make?`, plates)
    : asking(
        `每行${first}个，${second}行有多少个？`,
        `How many are in ${second} rows of ${first}?`,
        counting.inRows(piece, second, first),
      );
}

function fractions(random: Random, {values: [first = 0, second = 0], operators: [operator], one, result}: Sum) {
  const [paint, otherPaint] = pickTwo(random, PAINTS);
  const pieces = range(one).map((i): Piece => {
    if (i < first) return {paint, isTaken: i >= result};
    return operator === '+' && i < first + second ? {paint: otherPaint} : {};
  });
  const nodes = largeFigure(someKind(random, one), pieces);
  return operator === '+'
    ? asking('涂色部分合起来是多少？', 'How much is coloured altogether?', nodes)
    : asking('涂色部分还剩几分之几？', 'What fraction is still coloured?', nodes);
}

/** The unknown comes first: x + a, x × a or x ÷ a. */
function equation({values: [first = 0, second = 0], operators: [operator], result}: Sum) {
  const solving = (left: string, nodes: N[]) => asking(`解方程：${left}=${result}`, `Find x: ${left}=${result}`, nodes);
  if (operator === '*') return solving(`${second}x`, barModel(repeat(second, {words: 'x', paint: C.orange}), result));
  if (operator === '/') return solving(`x÷${second}`, barModel(repeat(second, {words: result, paint: C.sky}), 'x'));
  const parts = [
    {words: 'x', paint: C.orange, share: first + 25},
    {words: second, paint: C.sky, share: second + 25},
  ];
  return solving(`x${operator}${second}`, operator === '+' ? barModel(parts, result) : []);
}

/** For sums that are easy if they are seen the right way. */
function shortCut({operands, operators, values, written}: Sum): Way | undefined {
  const shapes = operands.map(({shape}) => shape);
  const nearlyRound = values[shapes.findIndex(shape => shape.endsWith('99'))];
  if (nearlyRound) {
    const hint = `${nearlyRound}=${nearlyRound + 1}-1`;
    return random => asking('先凑整，再计算', 'Use a round number to work it out.', saying(random.pick(friends), hint));
  }
  if (operators.join('') === '*+*' && shapes[1] === shapes[3]) {
    const areas = joinedAreas(values[0]!, values[2]!, values[1]!);
    return () => asking('用乘法分配律简便计算', 'Add the two parts, then multiply once.', areas);
  }
  if (/^\d+,[a-z]+,\d+$/.test(shapes.join()) && operators[0] === operators[1]) {
    const pairs = partners(written, SIGNS[operators[0]!]);
    return () => asking('交换位置，用简便方法计算', 'Swap the numbers to make it easy.', pairs);
  }
  return undefined;
}

function wholeTens({values: [first = 0, second = 0], operators: [operator], result}: Sum) {
  const rods = counting.rodsOfTens((operator === '+' ? first : result) / 10, second / 10, operator === '+');
  return operator === '+'
    ? asking('每条是10，一共是多少？', 'Each rod is 10. How many in all?', rods)
    : asking('每条是10，还剩多少？', 'Each rod is 10. How many are left?', rods);
}

/** Which step of a sum such as "40÷[(7-5)×2]" comes first. */
export function orderOf(sum: string): ByLanguage {
  if (sum.includes('[')) return {zh: '先算小括号，再算中括号', en: 'Round brackets first, then square ones.'};
  if (sum.includes('(')) return {zh: '先算括号里面的', en: 'Work out the brackets first.'};
  return /[*/×÷]/.test(sum)
    ? {zh: '先算乘除，再算加减', en: 'Multiply or divide first, then add or subtract.'}
    : {zh: '从左往右算一算', en: 'Work from left to right.'};
}

function inWriting(random: Random, {written, operators: [operator = '+'], kind, remainder}: Sum) {
  const friend = random.pick(friends);
  const nodes =
    operator === '/' ? longDivision(friend, written[0]!, written[1]!) : columnForm(friend, written, SIGNS[operator]);
  if (kind === 'decimal') return asking('算一算，注意小数点', 'Work it out. Mind the decimal point.', nodes);
  if (remainder) return asking('商是几？余数是几？', 'Divide, and give the remainder too.', nodes);
  if (operator === '/') return asking('用竖式算一算，商是多少？', 'Work out the division.', nodes);
  return asking('用竖式算一算，得数是多少？', 'Work it out in columns.', nodes);
}

/** Times tables are shown as groups to count up to this level. */
const LAST_LEVEL_OF_TABLES = 8;
const LAST_LEVEL_BEFORE_SCHOOL = 2;

/** Ways to ask for the sum beside the one that its lesson teaches. None of them suits a result of 0. */
function furtherWays(sum: Sum, level: number): Way[] {
  const {kind, operands, operators, values, result, blank, remainder} = sum;
  if (!result || level <= LAST_LEVEL_BEFORE_SCHOOL || (blank >= 0 && level > LAST_LEVEL_OF_TABLES)) return [];
  const [first = 0, second = 0] = values;
  const [operator] = operators;
  const isSmall = operands.length === 2 && Math.max(first, result) <= 20 && level <= 5;
  const isWritten = kind === 'whole' && operands.length === 2 && level > LAST_LEVEL_OF_TABLES;
  const hasSteps = operators.length > 1 && operators.some(each => each !== '+');
  const hint = shortCut(sum);
  const forResult = [
    isSmall && (operator === '+' || operator === '-')
      ? (random: Random) => storyOf(random, operator, first, second)
      : purchaseOf(sum),
    kind === 'fraction' && numerators(sum),
    hasSteps && !hint && firstStep(sum),
    isWritten && operator === '*' && !hint && inTwoParts(sum),
    isWritten && operator === '/' && !remainder && second > 9 && estimate(sum),
  ];
  return [bars(sum), ...(blank < 0 ? forResult : [])].filter(way => way !== undefined && way !== false);
}

/** Half of the questions, or more, are asked in the way that their lesson teaches. */
export function illustrate(random: Random, sum: Sum, level: number): Illustration {
  const ways = furtherWays(sum, level);
  return ways.length && random.part() < 0.5 ? random.pick(ways)(random) : asTaught(random, sum, level);
}

function asTaught(random: Random, sum: Sum, level: number): Illustration {
  const {kind, operands, operators, values, result, remainder, blank} = sum;
  if (kind === 'fraction') return fractions(random, sum);
  const isAdditive = operators.every(operator => operator === '+' || operator === '-');
  const largest = Math.max(result, ...values);
  if (operands[0]!.shape === '?' && level > LAST_LEVEL_OF_TABLES) return equation(sum);
  if (kind === 'whole' && isAdditive && largest <= 10 && level <= 5) return upToTen(random, sum);
  if (blank >= 0) return asking('括号里填几？', 'Which number is missing?');
  if (kind === 'whole' && isAdditive && largest <= 20 && level <= 5) return upToTwenty(random, sum);
  if (!isAdditive && level <= LAST_LEVEL_OF_TABLES && !(remainder && random.part() < 0.4)) return tables(random, sum);
  const hint = shortCut(sum);
  if (hint) return hint(random);
  if (operators.length > 1 && operators.some(operator => operator !== '+')) {
    return {ask: orderOf(sum.tokens.join('')), nodes: []};
  }
  if (!isRoundFirst(sum)) return inWriting(random, sum);
  return isAdditive ? wholeTens(sum) : inTens(sum)(random);
}
