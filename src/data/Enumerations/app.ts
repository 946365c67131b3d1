import {twoWay} from '../../common/twoWay';
import type {ValueOf} from '../../common/ValueOf';

// ───── managers/env/EnvDB ─────

export const Env = {
  release: 'release_env',
  preRelease: 'preRelease_env',
  develop: 'develop_env',
  custom: 'custom_env',
} as const;
export type Env = ValueOf<typeof Env>;

/** Which layout's style sheets are used; with `auto` they follow the window. */
export const Resolution = {default: 'default', hd: 'hd', auto: 'auto'} as const;
export type Resolution = ValueOf<typeof Resolution>;

export const H5DebugEnv = {
  release: 'release_h5_debug_env',
  preRelease: 'preRelease_h5_debug_env',
  custom: 'custom_h5_debug_env',
} as const;
export type H5DebugEnv = ValueOf<typeof H5DebugEnv>;

// ───── utils/HapticFeedbackUtils ─────

/** The values are the phone's own names of the effects. */
export const HapticFeedbackTypes = {
  LIGHT: 'impactLight',
  MEDIUM: 'impactMedium',
  HEAVY: 'impactHeavy',
  SUCCESS: 'notificationSuccess',
  ERROR: 'notificationError',
  WARNING: 'notificationWarning',
  SOFT: 'impactSoft',
  SELECTION: 'selection',
} as const;
export type HapticFeedbackTypes = ValueOf<typeof HapticFeedbackTypes>;

// ───── pages/verify ─────

/** Verdict on what was typed at the parent gate so far; `common/CommonEnum` has another `AnswerType`. */
export const AnswerType = twoWay({right: 0, wrong: 1, continue: 2});
export type AnswerType = ValueOf<typeof AnswerType> & number;

// ───── component/TxSuperPlayerView ─────

/** What the phone's video player reports. */
export const PlayerState = {PLAYING: 0, PAUSE: 1, LOADING: 2, END: 3} as const;
export type PlayerState = ValueOf<typeof PlayerState>;
