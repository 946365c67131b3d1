// The pack of the check-in calendar: what each month looks like, its stickers and the pictures of its gifts.
import {range, uniq} from 'es-toolkit';
import {settings} from '../../common/settings';
import {PackId} from '#/data/Enumerations/resources';
import type {MonthConfig} from '#/data/types/dailies';
import type {ResourceImageRef} from '#/data/types/resources';
import {badgeFiles, closedGift, giftPictures, monthBadges, slotPictures} from '../art/months';
import {picture} from '../art/kit';
import {type Picture, pixelsPerUnit, png} from '../art/render';
import type {Output} from '../Output';
import type {ByLanguage} from '../questions/types';
import type {Edition} from './next';
import {type Language, languages, type Packs} from './Packs';
import {towerDays} from './towerDays';

/** Name of the month's sticker, and the sky of its celebration from top to bottom. */
const looks: [ByLanguage, [string, string]][] = [
  [{zh: '雪花', en: 'Snowflake'}, ['#2b4fae', '#3f7fd6']],
  [{zh: '灯笼', en: 'Lantern'}, ['#7a1f3d', '#c2452f']],
  [{zh: '小海豚', en: 'Dolphin'}, ['#1f4ea8', '#1c86b8']],
  [{zh: '风筝', en: 'Kite'}, ['#3557c9', '#4a8be0']],
  [{zh: '嫩芽', en: 'Sprout'}, ['#14634f', '#2a9468']],
  [{zh: '西瓜', en: 'Melon'}, ['#0d5c4a', '#1f8a63']],
  [{zh: '贝壳', en: 'Shell'}, ['#1c5f86', '#1f9490']],
  [{zh: '星星', en: 'Star'}, ['#35248c', '#6e48f5']],
  [{zh: '书包', en: 'School bag'}, ['#2f4aa6', '#5a7fdb']],
  [{zh: '月亮', en: 'Moon'}, ['#241a57', '#5a45c9']],
  [{zh: '枫叶', en: 'Maple leaf'}, ['#6b2a3c', '#c25a2b']],
  [{zh: '铃铛', en: 'Bell'}, ['#14504a', '#23806a']],
];
const MONTHS = range(1, looks.length + 1);

/** The browser tests live in this year. */
const TEST_YEAR = 2026;
const thisYear = () => new Date().getFullYear();
const years = () => uniq([TEST_YEAR, thisYear(), thisYear() + 1]);

const CDN_FOLDER = 'zubrix/dailies';
const reference = (file: string): ResourceImageRef => ({
  local: `resource_${PackId.checkInPictures}/${file}`,
  remote_url: `${CDN_FOLDER}/${file}`,
});

/** Months begin at midnight in Beijing. `month` counts from 1, and may be one too many. */
const startOf = (year: number, month: number) => Date.UTC(year, month - 1, 1, -8);

const place = (across: object, size: number) => ({position: 'absolute', width: size, height: size, ...across});
const disc = (across: object, size: number) => ({
  class: 'View',
  style: {...place(across, size), borderRadius: size / 2, backgroundColor: 'rgba(255,255,255,0.06)'},
});

/** Across and down in per cent, then the size. They keep clear of the middle. */
const stars = [
  [6, 22, 4],
  [14, 58, 3],
  [9, 78, 5],
  [24, 34, 3],
  [22, 90, 4],
  [33, 7, 4],
  [58, 5, 3],
  [68, 92, 3],
  [76, 30, 4],
  [84, 62, 3],
  [92, 40, 5],
  [95, 18, 3],
].map(([left, top, size]) => ({
  class: 'View',
  style: {
    position: 'absolute',
    left: `${left}%`,
    top: `${top}%`,
    width: size,
    height: size,
    borderRadius: size! / 2,
    backgroundColor: 'rgba(255,255,255,0.55)',
  },
}));

/** Below the page's button: how long the year still lasts. */
const newYearBanner = (year: number, language: Language) => ({
  class: 'ScrollView',
  horizontal: true,
  scrollEnabled: false,
  style: {position: 'absolute', bottom: 14, alignSelf: 'center', maxHeight: 34},
  children: {
    class: 'ZIndexedButton',
    background: {backgroundColor: '#0c3833', translateY: 3},
    style: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      width: language === 'zh' ? 210 : 236,
      height: 30,
      marginTop: 4,
      borderRadius: 15,
      backgroundColor: '#1b6a5c',
    },
    children: [
      {
        class: 'Pressable',
        children: {
          class: 'ZipLottie',
          zipSource: `${settings.cdn.default}static/home_float/gift_bounce.zip`,
          style: {width: 28, height: 28},
        },
      },
      {
        class: 'RichView',
        json: {
          class: 'HBase',
          style: {fontSize: 13, color: '#ffffff', marginLeft: 4, marginRight: 4},
          children: {zh: '离新年还有', en: 'New year in'}[language],
        },
      },
      {
        class: 'CountDown',
        endDateUnix: startOf(year + 1, 1),
        format: {zh: 'D[天]HH[时]', en: 'D[ days] H[ h]'}[language],
        style: {fontSize: 13, color: '#ffd325'},
      },
      {
        class: 'Image',
        source: {uri: `${settings.cdn.default}h5/pictures/star.png`},
        style: {width: 16, height: 16, marginLeft: 4},
      },
      {class: 'Text', style: {fontSize: 13, color: '#ffffff'}, children: '!'},
    ],
  },
});

function monthOf(year: number, month: number, language: Language, accent: string): MonthConfig {
  const [title, colors] = looks[month - 1]!;
  const {active, inactive} = badgeFiles(month);
  const sticker = (across: object, size: number, turn: string) => ({
    class: 'ResourceImage',
    source: reference(active),
    style: {...place(across, size), opacity: 0.2, transform: [{rotate: turn}]},
  });
  return {
    startTimestamp: startOf(year, month),
    endTimestamp: startOf(year, month + 1),
    title: title[language],
    badge: {active: reference(active), inactive: reference(inactive)},
    main: {calendarAccentColor: accent},
    finishedPopup: {
      background: {
        colors,
        children: [
          disc({top: -110, left: -90}, 300),
          disc({bottom: -140, right: -110}, 360),
          ...stars,
          sticker({top: 250, left: -34}, 96, '-14deg'),
          sticker({bottom: 56, right: -26}, 110, '16deg'),
          ...(month === looks.length ? [newYearBanner(year, language)] : []),
        ],
      },
    },
  };
}

const bytesOf = (drawn: Picture) => png(picture(drawn.w, drawn.h, drawn.kids), pixelsPerUnit(drawn));

/** By file name. A gift looks the same in every month. */
function drawings() {
  const drawn = {...monthBadges(), ...slotPictures(), 'gift-box-pack.png': closedGift};
  const files = Object.entries(drawn).map(([name, one]): [string, Uint8Array] => [name, bytesOf(one)]);
  const gifts = giftPictures();
  for (const day of towerDays) {
    const bytes = bytesOf(gifts[day]);
    for (const year of years()) {
      for (const month of MONTHS) files.push([`${year}-${String(month).padStart(2, '0')}_${day}.png`, bytes]);
    }
  }
  return Object.fromEntries(files);
}

let drawn: ReturnType<typeof drawings> | undefined;

export function addMonthsPack(packs: Packs, {calendarAccent}: Edition) {
  const id = PackId.checkInPictures;
  const pictures = packs.shippedFolder(id, '', (drawn ??= drawings()));
  for (const language of languages) {
    const months = years().flatMap(year => MONTHS.map(month => monthOf(year, month, language, calendarAccent)));
    packs.add(id, [packs.file(id, {name: 'config.json', text: JSON.stringify(months), language}), pictures], language);
  }
}

/** For phones that lack a file of the pack. */
export async function writeMonthPictures(output: Output) {
  for (const [name, bytes] of Object.entries((drawn ??= drawings()))) {
    await output.write(`content/out/cdn/${CDN_FOLDER}/${name}`, bytes);
  }
}
