/*
 * Turns rigs into Lottie JSON and puppets into Spine files, and hands them all to the given
 * `Output`. A key of `rigs` names both a JSON file and a getter in the generated `motions.ts`,
 * from which `MotionName` is derived, so renaming a key reaches every place that plays it. The
 * gift, the encouragement, the films and the skeletons are written separately and get no getter.
 */
import {APP_NAME_EN, APP_NAME_ZH} from '../../src/common/Constants';
import {zip} from '../data/zip';
import type {Output} from '../Output';
import {bubbleFilm} from './bubbleFilm';
import {calculateChallenge, calculateStrengthen, calculateWarmUp} from './calculate';
import {calculateTest} from './calculateTest';
import {dailiesRigs} from './dailies';
import {encourage, festivalRigs} from './festival';
import {chapterTestRigs} from './chapterTest';
import {exploreRabbit} from './explore';
import {fingerClick} from './fingerClick';
import {giftBounce} from './giftBounce';
import {launchFilm} from './launchFilm';
import {likeVideo} from './likeVideo';
import {lottie, type Rig} from './lottie';
import {loadingWave} from './loadingWave';
import {loadingWord} from './loadingWord';
import {medalRigs} from './medals';
import {netLoading} from './netLoading';
import {newModeRigs} from './newMode';
import {practiceRigs} from './practiceTests';
import {reportRigs} from './reports';
import {spine} from './spine';
import {previewSkeletons} from './spinePreview';
import {startUp} from './startUp';
import {tabRigs} from './tabs';
import {chapter_UI_all} from './unitTest';
import {upgradeFilm} from './upgradeV9';
import {videoAppear, videoIdle} from './videoLoading';
import {floorRigs} from './wardrobe/floor';
import {wardrobeRabbits} from './wardrobe/rabbit';

/**
 * Holds `motions.ts` and the `motion` folder side by side, as the getters require `./motion/`
 * relative to that file.
 */
const generated = 'src/resource/generated';

/** By the name under which the app plays them. */
export const rigs = {
  netLoading,
  loading_ZH: loadingWord('加载中'),
  loading_EN: loadingWord('Loading'),
  startUpZh: startUp(APP_NAME_ZH),
  startUpEn: startUp(APP_NAME_EN),
  startUpLandscapeZh: startUp(APP_NAME_ZH, 264),
  startUpLandscapeEn: startUp(APP_NAME_EN, 264),
  calculateWarmUp,
  calculateStrengthen,
  calculateChallenge,
  calculateTest,
  ...practiceRigs,
  ...tabRigs,
  ...medalRigs,
  ...reportRigs,
  ...festivalRigs,
  loadingWave,
  fingerClick,
  exploreRabbit,
  like_video_explain: likeVideo,
  chapter_UI_all,
  app_9_0: upgradeFilm,
  videoAppear,
  videoIdle,
  ...wardrobeRabbits,
  ...floorRigs,
  ...newModeRigs,
  ...chapterTestRigs,
  ...dailiesRigs,
} satisfies Record<string, Rig>;

/** Shipped with the app, and played by the browser's phone in place of the film of that name. */
const films = {
  'videos/user_guide_video_new_zh.mp4': launchFilm,
  'local_assets/images/make_ten.mp4': bubbleFilm,
};

/**
 * Writes one file after another; a write that fails ends the run. `motions.ts` comes last, after
 * the JSON files it requires.
 */
export async function write(output: Output) {
  await output.write(
    'content/out/cdn/static/home_float/gift_bounce.zip',
    zip({'gift_bounce/gift_bounce.json': JSON.stringify(lottie(giftBounce))}),
  );
  // The film's extension stays in the name: `local_assets/images/make_ten.mp4` becomes
  // `local_assets/images/make_ten.mp4.json`.
  for (const [name, rig] of Object.entries(films)) {
    await output.write(`content/out/package/${name}.json`, JSON.stringify(lottie(rig)));
  }
  for (const [name, rig] of Object.entries(rigs)) {
    await output.write(`${generated}/motion/${name}.json`, JSON.stringify(lottie(rig)));
  }
  // Inside the archive the file sits in a folder named like the archive, as with the gift above.
  await output.write(
    'content/out/cdn/zubrix/popup_resource/encourage_20231109.zip',
    zip({'encourage_20231109/encourage.json': JSON.stringify(lottie(encourage))}),
  );
  for (const [name, puppet] of Object.entries(previewSkeletons)) {
    // One puppet yields several files, which share a folder named after the skeleton.
    for (const [file, bytes] of Object.entries(spine(name, puppet))) {
      await output.write(`content/out/cdn/SpinePreview/${name}/${file}`, bytes);
    }
  }
  // Each path is written out in full, since React Native's bundler resolves only literal `require`
  // paths. The getters put off loading a file until its name is read. Names stand in single
  // quotes, so a key may hold characters that an identifier could not, but no single quote.
  await output.write(
    `${generated}/motions.ts`,
    `import type {AnimationObject} from 'lottie-react-native';

/** Each is read when it is first asked for. */
export const motions = {
${Object.keys(rigs)
  .map(name => `  get '${name}'(): AnimationObject {\n    return require('./motion/${name}.json');\n  },`)
  .join('\n')}
};
export type MotionName = keyof typeof motions;

/** Data URIs for the slots of animations, by folder and name there. */
export const readMotionPictures = (): Record<string, string> => require('./motionPictures.json');
`,
  );
}
