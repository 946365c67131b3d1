import {makeQuestion, questionOf} from './makeQuestion';
import {makers} from './makers';
import {courses, levels, skills} from './skills';

const SEEDS = Number(process.env.SEEDS ?? 20);
const asked = [...skills.values()].filter(({maker}) => makers[maker]);

test('the curriculum is read whole, names with fractions too', () => {
  const units = levels.flatMap(level => level.units);
  expect([levels.length, units.length, skills.size]).toEqual([15, 54, 160 + courses.length * 3]);
  expect(skills.get(1211)).toMatchObject({
    name: {zh: '认识1/2和1/3', en: 'Meet 1/2 and 1/3'},
    maker: 'part',
    argument: '1',
  });
  expect(skills.get(611)).toMatchObject({name: {zh: '凑十法', en: 'Make a ten'}, maker: '=', argument: '9+a;c'});
});

test.each(asked.map(skill => [`${skill.code} @${skill.maker} ${skill.argument}`, skill.code]))(
  '%s: different questions, each with one right card',
  (_name, code) => {
    for (const hard of [0, 0.5, 1]) {
      const set = Array.from({length: 8}, (_, seed) => makeQuestion(code, seed, hard));
      const looks = set.map(({ask, show, options}) =>
        JSON.stringify([ask, show, options?.map(({show: drawn, value}) => drawn ?? value)]),
      );
      expect(new Set(looks).size).toBe(8);
      expect(new Set(set.map(({answer}) => answer)).size).toBeGreaterThan(1);
    }
    for (let seed = 0; seed < SEEDS; seed++) {
      const question = makeQuestion(code, seed);
      const cards = question.options!.map(({value}) => value);
      expect(cards.filter(value => value === question.answer)).toHaveLength(1);
      expect(new Set(cards).size).toBe(cards.length);
      const pictures = question.options!.flatMap(({show}) => (show ? [JSON.stringify(show)] : []));
      expect(new Set(pictures).size).toBe(pictures.length);
    }
  },
);

test('the answer is what the picture shows', () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    const {show, options, answer, ask} = makeQuestion(213, seed);
    const wanted = show.length ? Number(answer) : Number(/\d+/.exec(ask.en));
    // Below the things lies one mat; a card shows nothing else.
    const things = show.length ? show.length - 1 : options!.find(({value}) => value === answer)!.show!.length;
    expect(things).toBe(wanted);

    // Two mats, then the row that has more, then the other.
    const more = makeQuestion(231, seed);
    const rows = more.show.slice(2).map(thing => ('y0' in thing ? thing.y0 : undefined));
    const many = rows.filter(y => y === rows[0]).length;
    expect(more.answer).toBe(String(many - (rows.length - many)));
  }
});

test('an id names the same question for ever', () => {
  const played = makeQuestion(211, 5, 0.7);
  expect(questionOf(played.id)).toEqual(played);
  // Reports and wrong-problem books hold these ids: whoever changes a maker changes what they show.
  expect(questionOf(211027)).toMatchObject({
    ask: {en: 'How many stars are there?'},
    answer: '6',
    options: [{value: '6'}, {value: '7'}, {value: '8'}],
  });
});
