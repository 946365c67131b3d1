import type {AnimationObject} from 'lottie-react-native';
import type {LessonStatus} from '#/data/types/course';
import {type MotionName, motions} from '#/resource/generated';
import {byLang} from '#/utils';
import {fillJsonText} from '#/utils/JsonText';

export type MedalName = Extract<MotionName, `chapter${'A' | 'B'}${string}`>;
export type MedalAnimation = {source: AnimationObject; imageAssetsFolder: string};

/** The discs in the folder "a", one of which "chapterA" wears in place of its own. */
export const medalPictures: Partial<Record<LessonStatus, string>> = {
  'A+': 'A+.png',
  A: 'A.png',
  'B+': 'B+.png',
  B: 'B.png',
  'B-': 'B-.png',
  C: 'C.png',
  history_completed: 'done.png',
};

/** What a screen reader says of a medal. */
export const medalLabel = (status: LessonStatus) =>
  status === 'history_completed' ? byLang('已完成', 'Done') : byLang(`奖牌 ${status}`, `Medal ${status}`);

const made = new Map<string, MedalAnimation>();

/** What a player needs to show a medal. Always the same object: a new source would start the medal again. */
export function medalAnimation(name: MedalName, folder: string, picture = 'img_0.png'): MedalAnimation {
  const key = `${name} ${folder} ${picture}`;
  let animation = made.get(key);
  if (!animation) {
    const place = `images/medal/${folder}/`;
    const text = fillJsonText(JSON.stringify(motions[name]), {'images/': place, 'img_0.png': picture});
    animation = {source: JSON.parse(text) as AnimationObject, imageAssetsFolder: `lottie_res/${place}`};
    made.set(key, animation);
  }
  return animation;
}
