import {C, tx} from '../../../art/kit';
import type {Random} from '../../Random';
import {PAINTS} from '../arithmetic/drawing';
import type {Draft} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {distinct, range} from '../shared/lists';
import {ground} from '../shared/pictures';
import {chartBox, plot, polyline} from './plot';

const days = [
  {zh: '周一', en: 'Monday'},
  {zh: '周二', en: 'Tuesday'},
  {zh: '周三', en: 'Wednesday'},
  {zh: '周四', en: 'Thursday'},
  {zh: '周五', en: 'Friday'},
];
const short = (day: number) => ({zh: days[day]!.zh, en: days[day]!.en.slice(0, 3)});

const topics = [
  {
    title: {zh: '气温（°C）', en: 'Temperature (°C)'},
    name: {zh: '气温', en: 'temperature'},
    unit: {zh: '°C', en: '°C'},
    changes: ['上升', '下降'],
    scales: [2, 2, 3],
  },
  {
    title: {zh: '降水量（毫米）', en: 'Rainfall (mm)'},
    name: {zh: '降水量', en: 'rainfall'},
    unit: {zh: '毫米', en: 'mm'},
    changes: ['增加', '减少'],
    scales: [2, 5, 10],
  },
  {
    title: {zh: '水位（厘米）', en: 'Water level (cm)'},
    name: {zh: '水位', en: 'water level'},
    unit: {zh: '厘米', en: 'cm'},
    changes: ['上升', '下降'],
    scales: [5, 10, 10],
  },
];
const extremes = [
  {value: 'highest', label: {zh: '最高', en: 'High'}},
  {value: 'lowest', label: {zh: '最低', en: 'Low'}},
];
const STEPS = 6;

/** Five days' readings, all different and all on a line of the scale. */
export function lineChart(random: Random): Draft {
  const {title, name, unit, changes, scales} = random.pick(topics);
  const scale = random.pick(scales);
  const values = distinct(random, days.length, 1, STEPS).map(step => step * scale);
  const form = random.pick(['read', 'read', 'change', 'change', 'extreme', 'mark', 'mark'] as const);
  const axes = plot(chartBox, days.length, STEPS, scale, form === 'mark' ? 62 : 26, 28);
  const show = [
    ground(random),
    ...axes.nodes,
    tx(title, 170, 20, 13, C.body),
    ...polyline(axes, values, random.pick(PAINTS)),
    ...days.map((_, i) => tx(short(i), axes.x(i), axes.y(0) + 12, 13)),
  ];
  const common = {text: '', show, size: scale + 5 * random.part()};
  const [highest, lowest] = [values.indexOf(Math.max(...values)), values.indexOf(Math.min(...values))];
  if (form === 'mark') {
    const targets = days.map((label, i) => ({x: axes.x(i) - 24, y: 152, w: 48, h: 37, label}));
    return {
      ...common,
      ask: {zh: `标出${name.zh}最高和最低的那两天`, en: `Mark the days with the highest and lowest ${name.en}.`},
      ...byPlacing(
        extremes,
        targets,
        days.map((_, i) => (i === highest ? 'highest' : i === lowest ? 'lowest' : '')),
      ),
    };
  }
  if (form === 'extreme') {
    const asksHighest = random.part() < 0.5;
    const right = asksHighest ? highest : lowest;
    const others = random.shuffled(range(days.length).filter(day => day !== right)).slice(0, 2);
    return {
      ...common,
      ask: {
        zh: `哪一天的${name.zh}最${asksHighest ? '高' : '低'}？`,
        en: `On which day was the ${name.en} ${asksHighest ? 'highest' : 'lowest'}?`,
      },
      by: 'choice',
      answer: short(right).en,
      options: [right, ...others].toSorted().map(day => ({value: short(day).en, label: days[day]})),
    };
  }
  const day = random.whole(form === 'change' ? 1 : 0, days.length - 1);
  const [today, value] = [days[day]!, values[day]!];
  if (form === 'read') {
    const ask = {zh: `${today.zh}的${name.zh}是多少？`, en: `What was the ${name.en} on ${today.en}?`};
    return {...common, ask, ...byKeys(random, value, [random.pick(values)], {step: scale}), unit};
  }
  const change = value - values[day - 1]!;
  return {
    ...common,
    ask: {
      zh: `从${days[day - 1]!.zh}到${today.zh}，${name.zh}${changes[change > 0 ? 0 : 1]}了多少？`,
      en: `How much did it ${change > 0 ? 'rise' : 'fall'} from ${days[day - 1]!.en} to ${today.en}?`,
    },
    ...byKeys(random, Math.abs(change), [value, Math.abs(change) / scale], {step: scale}),
    unit,
  };
}
