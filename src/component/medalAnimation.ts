import type {AnimationObject} from 'lottie-react-native';
import type {ByLessonStatus, LessonStatus} from '#/data/types/course';
import type {MotionName} from '#/resource/generated';
import {byLang} from '#/utils';
import {fillMotion} from '#/utils/fillMotion';

export type MedalName = Extract<MotionName, `chapter${'A' | 'B'}${string}`>;
export type MedalAnimation = {source: AnimationObject};

/** The disc pictures in the folder "a". One of them replaces the disc in the animation "chapterA". */
export const medalPictures: ByLessonStatus<string> = {
  'A+': 'A+.png',
  A: 'A.png',
  'B+': 'B+.png',
  B: 'B.png',
  'B-': 'B-.png',
  C: 'C.png',
  history_completed: 'done.png',
};

/** The screen reader's label of a medal. */
export const medalLabel = (status: LessonStatus) =>
  status === 'history_completed' ? byLang('已完成', 'Done') : byLang(`奖牌 ${status}`, `Medal ${status}`);

const made = new Map<string, MedalAnimation>();

/** Returns the player's props for a medal. Always the same object, because a new source would restart the animation. */
export function medalAnimation(name: MedalName, folder: string, picture = 'img_0.png'): MedalAnimation {
  const key = `${name} ${folder} ${picture}`;
  const medal = made.get(key) ?? {
    source: fillMotion(name, {'images/': `images/medal/${folder}/`, 'img_0.png': picture}),
  };
  made.set(key, medal);
  return medal;
}
