// The "config.json" of each splash pack, in the format of `RemoteView`. Lengths are those of the stage, a square of 1000.
import {FONTS_NAME} from '#/common/Constants';
import {colors} from '#/common/theme';
import type {ByLanguage} from '../../questions/types';
import type {Language} from '../Packs';

/**
 * Tops, widths and heights below are in these units. A box 400 wide starts at (1000 - 400) / 2 =
 * 300 from the left.
 */
const SIDE = 1000;
const centred = {alignItems: 'center', justifyContent: 'center'};
/** The dimension of the screen that the stage fills; in the other one it overflows. */
type Fill = 'height' | 'width';

const font = (language: Language) => ({
  fontFamily: language === 'zh' ? FONTS_NAME.fzy4jw : FONTS_NAME.balloon,
  textAlign: 'center',
});
/** A box in the middle of the stage's width. */
const box = (top: number, width: number, height: number) => ({
  position: 'absolute',
  top,
  left: (SIDE - width) / 2,
  width,
  height,
});
/**
 * `scaleWithId` refers to the node with the id `stage`, so the two names must stay equal. `fields`
 * comes last and can override what stands before it.
 */
const onStage = (type: string, style: object, fields: object) => ({type, scaleWithId: 'stage', style, ...fields});
/**
 * The size is given twice, once in the style and once as fields of the image itself.
 */
const picture = (src: string, top: number, width: number, height: number) =>
  onStage('Image', box(top, width, height), {src, width, height});

/**
 * The outer view covers the screen and cuts off what overflows. In it lie the background, which
 * carries the id that the others scale by, and a square of the same size over it that holds the
 * children. Both are absolute and centred alike, so a child's `top` and `left` count from the
 * background's corner.
 */
const stage = (src: string, fill: Fill, children: object[]) => [
  {
    type: 'View',
    style: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden', ...centred},
    children: [
      {type: 'Image', id: 'stage', src, width: SIDE, height: SIDE, style: {position: 'absolute', [fill]: 1}},
      onStage('View', {position: 'absolute', width: SIDE, height: SIDE}, {children}),
    ],
  },
];

/**
 * Shared by the greeting and the night animation. It ends at 352 + 325 = 677, which is where the
 * line of text begins in `morningLayout`.
 */
const RABBIT = box(352, 406, 325);

/**
 * The keys are the names of the stages, because `scene` looks up a headline by the name of its
 * picture.
 */
export const headlines = {
  morning: {zh: '一起玩数学', en: 'Let’s play maths!'},
  night: {zh: '今天也要加油', en: 'Time to shine!'},
} satisfies Record<string, ByLanguage>;

/** A picture, a line and an animation. */
export function morningLayout(language: Language) {
  const text = {zh: '每天十分钟，天天有进步', en: 'Ten minutes a day goes a long way'}[language];
  // `RemoteView` scales neither fonts nor radii.
  const layout = (fill: Fill, fontSize: number) => ({
    children: stage('images/morning.png', fill, [
      picture(`images/morning_${language}.png`, 268, 400, 96),
      onStage('Lottie', RABBIT, {jsonPath: 'motion/greeting.json', loop: false, autoPlay: true}),
      onStage(
        'View',
        {...box(677, 600, 66), ...centred},
        {
          children: [
            {
              type: 'View',
              style: {backgroundColor: colors.white, borderRadius: 99, paddingHorizontal: fontSize, paddingVertical: 8},
              children: [{type: 'Text', text, style: {...font(language), fontSize, color: colors.ink}}],
            },
          ],
        },
      ),
    ]),
  });
  // The number is both the size of the font and the padding at the sides of the pill, so the two
  // grow together from 16 to 22.
  return {normal: layout('height', 16), hd: layout('width', 22)};
}

/** The nodes of `DynamicView`, which scales fonts too and has a table of scales of its own. */
function dynamicLayer(language: Language, fill: Fill, buttonTop: number) {
  // Goes on every node below the root and points to the id that the root's own `scaleConfig` sets.
  const scaleConfig = {scaleWithId: 'stage'};
  const node = (subtype: string, props: object, children?: object[]) => ({subtype, scaleConfig, props, children});
  // `words` is either a fixed `text` or a `calcObjList` that computes it. The size stays at 20 for
  // both ways of filling, unlike the sizes passed to `layout`, because fonts are scaled here.
  const text = (color: string, words: object) =>
    node('Text', {style: {...font(language), fontSize: 20, color}}, [{subtype: 'string', ...words}]);
  const playGame = {module: 'urlNavigationService', function: 'handleUrl', args: ['zavazedev://game?game_key=nim']};
  // As high as the row that holds it. The two pills and the gap take 120 + 12 + 216 = 348 of the
  // row's 400, so a wider label has little room to grow.
  const pill = {height: 46, borderRadius: 99, flexDirection: 'row', ...centred};
  // The root spans the whole stage from its top left corner, so `RABBIT` and `box` mean the same
  // places here as outside. Only the dimension that `fill` names gets an origin and a target,
  // which keeps this layer in step with the background.
  return {
    type: 'DynamicView',
    subtype: 'View',
    scaleConfig: {
      id: 'stage',
      ...(fill === 'height' ? {originHeight: SIDE, targetHeight: 1} : {originWidth: SIDE, targetWidth: 1}),
    },
    props: {style: box(0, SIDE, SIDE)},
    children: [
      node('LoopFinalLottie', {
        style: RABBIT,
        autoPlay: true,
        jsonPaths: ['motion/opening.json', 'motion/loop.json'],
        hotUpdateImageFolder: 'images',
      }),
      node('View', {style: {...box(buttonTop, 400, 46), flexDirection: 'row', ...centred}}, [
        node('View', {style: {...pill, width: 120, marginRight: 12, backgroundColor: '#241a57'}}, [
          node('Image', {source: {uri: 'images/coin.png'}, style: {width: 26, height: 26, marginRight: 8}}),
          {
            ...text(colors.white, {calcObjList: [{key: 'text', value: '${userInfo.curCoins}'}]}),
            refresh_time: 1000,
          },
        ]),
        node(
          'Pressable',
          {
            key: 'splash-play-game',
            onPress: [playGame],
            style: {...pill, width: 216, backgroundColor: colors.yellow},
          },
          [
            node('Lottie', {
              jsonPath: 'motion/star.json',
              hotUpdateImageFolder: 'images',
              loop: true,
              autoPlay: true,
              style: {width: 30, height: 30, marginRight: 6, borderRadius: 99, backgroundColor: colors.violet},
            }),
            text(colors.ink, {text: {zh: '去玩游戏', en: 'Play a game'}[language]}),
          ],
        ),
      ]),
    ],
  };
}

/** Every kind of node, a layout for tall phones, and a variant for the youngest. */
export function nightLayout(language: Language) {
  // Builds a full set of layouts around one line of text. `buttonTop` must stay below 677, the
  // foot of the rabbit: 684, 700 and 716 leave gaps of 7, 23 and 39.
  const variant = (line: ByLanguage) => {
    const layout = (fill: Fill, fontSize: number, buttonTop: number) => ({
      children: stage('images/night.png', fill, [
        picture(`images/night_${language}.png`, 262, 400, 96),
        onStage(
          'Text',
          {...box(356, 420, 40), ...font(language), fontSize, color: colors.white},
          {calcObjList: [{key: 'text', value: line[language]}]},
        ),
        onStage(
          'Lottie',
          {...box(236, 40, 40), left: 668},
          {
            jsonPath: 'motion/star.json',
            hotUpdateImageFolder: 'images',
            loop: true,
            autoPlay: true,
          },
        ),
        dynamicLayer(language, fill, buttonTop),
      ]),
    });
    // Differs from the normal layout only in larger words, 18 instead of 15, and buttons 16 units
    // lower.
    const tall = {debug_name: 'tall phone', radio_start: 2, radio_end: 10, ...layout('height', 18, 716)};
    return {normal: {...layout('height', 15, 700), ratio_list: [tall]}, hd: layout('width', 24, 684)};
  };
  // The quotes are plain ones, so `${…}` stays in the text as it is and reaches the config
  // unfilled; backticks would evaluate it here. The first variant is spread into the top level,
  // while `key_0` holds a complete second one with its own normal, tall and hd layouts. A change
  // to one line of text therefore leaves the other alone.
  return {
    ...variant({
      zh: '${userInfo.currentLevelLabel} 的新题在等你',
      en: 'New sums are waiting in ${userInfo.currentLevelLabel}',
    }),
    calcObj: {value: '${userInfo.gradeIndex}'},
    key_0: variant({zh: '和小兔一起数星星', en: 'Count the stars with Pipo'}),
  };
}
