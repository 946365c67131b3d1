import type {PosterViews} from '#/managers/ShareManager';
import {ChallengePoster} from './views/ChallengePoster';
import {GamePoster} from './views/GamePoster';
import {InvitePoster} from './views/InvitePoster';
import {OralCalcPoster} from './views/OralCalcPoster';
import {ProblemSetPoster} from './views/ProblemSetPoster';

/** Getters, so that a poster's module loads at its first share. */
export const posterViews: PosterViews = {
  get invite() {
    return InvitePoster;
  },
  get challenge() {
    return ChallengePoster;
  },
  get game() {
    return GamePoster;
  },
  get problemSet() {
    return ProblemSetPoster;
  },
  get oralCalc() {
    return OralCalcPoster;
  },
};
