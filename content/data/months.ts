// The pack of the check-in calendar: what each month looks like, its stickers and the pictures of its gifts.
import {memoize, range, uniq} from 'es-toolkit';
import {settings} from '../../common/settings';
import {PackId} from '#/data/Enumerations/resources';
import type {MonthConfig} from '#/data/types/dailies';
import type {ResourceImageRef} from '#/data/types/resources';
import {picture} from '../art/kit';
import {monthMotifs} from '../art/monthMotifs';
import {badgeFiles, celebrationHills, closedGift, coinGifts, monthBadges, slotPictures} from '../art/months';
import {type Picture, pixelsPerUnit, png} from '../art/render';
import type {Output} from '../Output';
import type {Edition} from './next';
import {type Language, languages, type Packs} from './Packs';
import {badges} from './items/badges';
import {furniture} from './items/furniture';
import {outfits} from './items/outfits';
import {type TowerGift, towerGifts} from './towerGifts';

/** The sky of each month's celebration, from top to bottom. */
const skies = [
  ['#2b4fae', '#3f7fd6'],
  ['#7a1f3d', '#c2452f'],
  ['#1f4ea8', '#1c86b8'],
  ['#3557c9', '#4a8be0'],
  ['#14634f', '#2a9468'],
  ['#0d5c4a', '#1f8a63'],
  ['#1c5f86', '#1f9490'],
  ['#35248c', '#6e48f5'],
  ['#2f4aa6', '#5a7fdb'],
  ['#241a57', '#5a45c9'],
  ['#6b2a3c', '#c25a2b'],
  ['#14504a', '#23806a'],
];
/**
 * Runs from 1 to 12. Taking the end from `skies` keeps each month's `month - 1` a valid index
 * there.
 */
const MONTHS = range(1, skies.length + 1);

/** The year in which the browser tests run. */
const TEST_YEAR = 2026;
/**
 * Read anew at each call, in the time zone of the machine that builds the packs. `years` relies on
 * `uniq` to drop the test year when it is also one of the three around now: in 2026 the list is
 * 2026, 2025, 2027, so it isn't always in order of time.
 */
const thisYear = () => new Date().getFullYear();
/** Includes last year, because its December can still be opened in January. */
const years = () => uniq([TEST_YEAR, thisYear() - 1, thisYear(), thisYear() + 1]);

/**
 * Used both as the key under which the hills are drawn and in the celebration's reference to them,
 * so the two can't drift apart.
 */
const HILLS = 'hills.png';
/**
 * Part of every `remote_url` and of the path that `writeMonthPictures` writes to. Both must use
 * the same folder, or the remote copies won't be found.
 */
const CDN_FOLDER = 'zubrix/dailies';
/**
 * Names one picture twice: inside the pack and, as a path without a host, among the remote files.
 * For hills.png the remote path is zubrix/dailies/hills.png.
 */
const reference = (file: string): ResourceImageRef => ({
  local: `resource_${PackId.checkInPictures}/${file}`,
  remote_url: `${CDN_FOLDER}/${file}`,
});

/** Months begin at midnight in Beijing. `month` counts from 1; 13 is the next January. */
const startOf = (year: number, month: number) => Date.UTC(year, month - 1, 1, -8);

/**
 * `across` is spread last, so it adds the edges to measure from and would also win over the size.
 */
const place = (across: object, size: number) => ({position: 'absolute', width: size, height: size, ...across});
/**
 * A radius of half the size turns the square into a circle. Negative distances push part of it
 * over the edge: with top -110 and size 300, the lower 190 units remain in view.
 */
const disc = (across: object, size: number) => ({
  class: 'View',
  style: {...place(across, size), borderRadius: size / 2, backgroundColor: 'rgba(255,255,255,0.06)'},
});

/** Position across and down in per cent, then the size. The stars avoid the middle. */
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
    class: 'View',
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
        class: 'ZipLottie',
        zipSource: `${settings.cdn.default}static/home_float/gift_bounce.zip`,
        style: {width: 28, height: 28},
      },
      {
        class: 'RichView',
        json: {
          class: 'HBase',
          style: {fontSize: 13, color: '#ffffff', marginLeft: 4, marginRight: 4},
          children: {zh: '离新年还有', en: 'New Year in'}[language],
        },
      },
      {
        class: 'CountDown',
        // Midnight where the phone is.
        endDateUnix: `${year + 1}-01-01T00:00`,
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

/** At the sides, which the page leaves free: distance from the side and from the top in per cent, then the size. */
const balloons = (source: ResourceImageRef) =>
  (
    [
      ['left', 4, 46, 42],
      ['left', 15, 29, 52],
      ['right', 12, 27, 44],
      ['right', 3, 50, 40],
    ] as const
  ).map(([side, across, top, size]) => ({
    class: 'View',
    style: {position: 'absolute', [side]: `${across}%`, top: `${top}%`, alignItems: 'center'},
    children: [
      {class: 'ResourceImage', source, style: {width: size, height: size}},
      {class: 'View', style: {width: 1.5, height: 30, backgroundColor: 'rgba(255,255,255,0.6)'}},
    ],
  }));

/**
 * `month` counts from 1, so both lists are read at `month - 1`. Only the title and the New Year
 * banner depend on the language; pictures and times are the same in both.
 */
function monthOf(year: number, month: number, language: Language, accent: string): MonthConfig {
  const {active, inactive} = badgeFiles(month);
  // A month ends at the very moment the next one starts, so there is neither gap nor overlap.
  // December asks for month 13, which `Date.UTC` carries over into January. January 2026 starts at
  // 16:00 UTC on 31 December 2025. The banner is added in month 12 alone.
  return {
    startTimestamp: startOf(year, month),
    endTimestamp: startOf(year, month + 1),
    title: monthMotifs[month - 1]!.name[language],
    badge: {active: reference(active), inactive: reference(inactive)},
    main: {calendarAccentColor: accent},
    finishedPopup: {
      background: {
        colors: skies[month - 1],
        children: [
          disc({top: -110, left: -90}, 300),
          ...stars,
          ...balloons(reference(active)),
          {
            class: 'ResourceImage',
            source: reference(HILLS),
            resizeMode: 'cover',
            style: {position: 'absolute', bottom: 0, width: '100%', height: celebrationHills.h},
          },
          ...(month === skies.length ? [newYearBanner(year, language)] : []),
        ],
      },
    },
  };
}

/**
 * `pixelsPerUnit` gets the whole picture, not just its size and shapes, so this is where a
 * `density` set by `giftPainter` can take effect.
 */
const bytesOf = (drawn: Picture) => png(picture(drawn.w, drawn.h, drawn.kids), pixelsPerUnit(drawn));

/** Largest side of a gift's picture, in pixels. */
const GIFT_PIXELS = 300;

/** Draws gifts as the wardrobe and the badge pages show them, each thing once. */
function giftPainter() {
  // Keyed by gift type, so that a gift finds its own list. The lists are built once for each
  // painter and not for each gift. Coins have no list, because `pictureOf` returns before it looks
  // here.
  const things = {dress: outfits(), furniture: furniture(), badge: badges()};
  // What follows the id in the name of the picture to show: dress 12 is looked up as 12_whole.png,
  // furniture 12 as 12_p.png and badge 12 as 12.png.
  const files = {dress: '_whole', furniture: '_p', badge: ''};
  const pictureOf = ({giftType, giftId, giftCount}: TowerGift) => {
    // The amount alone picks the picture: 99 coins are few, 100 are many. This must come first,
    // since `things` has no entry for coins.
    if (giftType === 'coin') return giftCount < 100 ? coinGifts.few : coinGifts.many;
    const thing = things[giftType].find(({id}) => id === giftId);
    const found = thing?.pictures[`${giftId}${files[giftType]}.png`];
    // Reached for an unknown id as well as for a thing without that file. It stops the build, so
    // that no calendar is made with a gift that has no picture.
    if (!found) throw new Error(`There is no picture of ${giftType} ${giftId}`);
    // The longer side becomes 300 pixels: a picture of 150 × 100 units gets density 2 and comes
    // out at 300 × 200. The spread makes a copy, which leaves the wardrobe's own picture as it
    // was.
    return {...found, density: GIFT_PIXELS / Math.max(found.w, found.h)};
  };
  // Without a key of its own, `memoize` would compare the gift objects themselves, and equal gifts
  // of different days would be drawn again. Day, month and year stay out of the key for that
  // reason; the count is in it because it decides between the coin pictures.
  return memoize((gift: TowerGift) => bytesOf(pictureOf(gift)), {
    getCacheKey: ({giftType, giftId, giftCount}) => [giftType, giftId, giftCount].join(),
  });
}

/** By file name. */
function drawings() {
  const drawn = {...monthBadges(), ...slotPictures(), 'gift-box-pack.png': closedGift, [HILLS]: celebrationHills};
  const files = Object.entries(drawn).map(([name, one]): [string, Uint8Array] => [name, bytesOf(one)]);
  // Made once, before the loop, so that its cache serves all years and months.
  const paint = giftPainter();
  for (const gift of years().flatMap(year => MONTHS.flatMap(month => towerGifts(year, month)))) {
    // The month has two digits but the day isn't padded: day 7 of March 2026 gives 2026-03_7.png.
    files.push([`${gift.year}-${String(gift.month).padStart(2, '0')}_${gift.day}.png`, paint(gift)]);
  }
  return Object.fromEntries(files);
}

/**
 * Filled by whichever of the two exported functions runs first, then shared, because drawing is
 * the slow part. One copy does for every edition: the pictures don't depend on it, only the accent
 * colour in config.json does.
 */
let drawn: ReturnType<typeof drawings> | undefined;

export function addMonthsPack(packs: Packs, {calendarAccent}: Edition) {
  const id = PackId.checkInPictures;
  // Added once, outside the loop, and then listed in the pack of each language; only config.json
  // is made per language.
  const pictures = packs.shippedFolder(id, '', (drawn ??= drawings()));
  for (const language of languages) {
    // One flat list, twelve months for each year: 36 entries while the test year is among the
    // three around now, otherwise 48.
    const months = years().flatMap(year => MONTHS.map(month => monthOf(year, month, language, calendarAccent)));
    packs.add(id, [packs.file(id, {name: 'config.json', text: JSON.stringify(months), language}), pictures], language);
  }
}

/** For phones that lack a file of the pack. */
export async function writeMonthPictures(output: Output) {
  for (const [name, bytes] of Object.entries((drawn ??= drawings()))) {
    // What follows `cdn/` must equal the `remote_url` that `reference` builds. Files are written
    // one after another, and a failed write ends the loop.
    await output.write(`content/out/cdn/${CDN_FOLDER}/${name}`, bytes);
  }
}
