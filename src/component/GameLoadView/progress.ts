import {ProgressType} from '#/data/Enumerations';
import type {Strings} from '#/resource/Strings';

interface Phase {
  /** Start and length of the phase's share of the bar. */
  share: [start: number, length: number];
  /** Whether the game can be closed during the phase. Undefined leaves the close button as it is. */
  isClosable?: boolean;
  note?: keyof Pick<typeof Strings, 'loading_downloading' | 'loading_unzipping' | 'loading_loading'>;
}
type Phases = {[Type in ProgressType]?: Phase};

const {Download, Unzip, LoadingCocos, UnzipCourseTopic, UnzipCourseOthers} = ProgressType;
const engine: Phase = {share: [0.85, 0.15], note: 'loading_loading'};

export const gamePhases: Phases = {
  [Download]: {share: [0, 0.7], isClosable: true, note: 'loading_downloading'},
  [Unzip]: {share: [0.7, 0.15], isClosable: false, note: 'loading_unzipping'},
  [LoadingCocos]: engine,
};
/** Loading phases of lesson sections. Their download takes the whole bar, which then stays full. */
export const coursePhases: Phases = {
  [UnzipCourseTopic]: {share: [0, 0.25], isClosable: false, note: 'loading_unzipping'},
  [UnzipCourseOthers]: {share: [0.25, 0.6], isClosable: false, note: 'loading_unzipping'},
  [LoadingCocos]: engine,
};
export const otherPhase: Phase = {share: [0, 1]};

/** Rounds up to whole percent, but to two decimals first: 0.25 + 0.6 × 0.5 would give 56 otherwise. */
export const percentOf = ({share: [start, length]}: Phase, fraction: number) =>
  Math.ceil(Number(((start + length * fraction) * 100).toFixed(2)));
