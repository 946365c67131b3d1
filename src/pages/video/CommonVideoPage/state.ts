import {TencentPlayEvent} from '#/component/LiteAvPlayer/types';
import type {VideoEntry} from '#/data/types/video';
import type {Position} from './rules';

const {PLAY_EVT_PLAY_END: END, PLAY_EVT_PLAY_LOADING: LOADING, PLAY_EVT_PLAY_PROGRESS: PLAYING} = TencentPlayEvent;
/** Added to the player's own states: before the first start, and paused until `resume`. */
const IDLE = 0;
const PAUSED = 3_333_333;
export {END, IDLE, LOADING, PAUSED, PLAYING};

export const openingState = (video: VideoEntry, position: Position, hasIntro: boolean) => ({
  ...position,
  video,
  stage: (hasIntro ? 'intro' : 'video') as 'intro' | 'video' | 'finish',
  playState: IDLE as number,
  /** The app is in the background, or another page or a panel is open. */
  isCovered: false,
  isAskingToSkip: false,
  /** Paused by one of these two, until it ends. Any other pause lasts until the child presses "play". */
  isInterrupted: false,
  /** The controls stay visible until the video resumes, as after a lock or an error. */
  keepsControls: false,
  controllerViewVisible: false,
  hasStatusBar: false,
  /** The reward for a lesson's video. */
  star: 0,
  /** Position of a drag on the bar, until it ends. */
  dragSeconds: undefined as number | undefined,
});
export type VideoState = ReturnType<typeof openingState>;

type Order = 'begin' | 'play' | 'pause' | 'resume' | 'rePlayVideo' | 'end';
/** `order`: what `visit.ts` has to do. */
type Changes = Partial<VideoState> & {order?: Order};
/** `news`: what comes with the event. */
export type VideoEvent<News extends unknown[]> = (state: VideoState, ...news: News) => Changes;

/** Pauses a video that plays unseen, and resumes it afterwards. */
function follow(before: VideoState, changes: Changes): Changes {
  const {isCovered, isAskingToSkip, isInterrupted, stage, playState} = {...before, ...changes};
  const isHidden = isCovered || isAskingToSkip;
  if (isHidden && stage === 'video' && playState === PLAYING) return {...changes, isInterrupted: true, order: 'pause'};
  return !isHidden && isInterrupted ? {...changes, isInterrupted: false, order: 'resume'} : changes;
}

const presses: Partial<Record<number, Order>> = {[IDLE]: 'begin', [PLAYING]: 'pause', [END]: 'rePlayVideo'};

/** What changes at each event. */
export const on = {
  introduced: () => ({stage: 'video'}),
  // A drag does not end by itself if the reward replaces the bar.
  started: (_, news: {curSeconds: number; video?: VideoEntry}) => ({
    ...news,
    stage: 'video',
    dragSeconds: undefined,
    playState: LOADING,
    order: 'play',
  }),
  playPressed: ({playState}) => ({order: presses[playState] ?? 'resume'}),
  /** The player reports a state. One that was loading when it was covered starts then, and has to be paused. */
  reported(state, playState: number) {
    if (playState !== END) return follow(state, {playState, keepsControls: false});
    return state.stage === 'video' && state.playState !== END ? {order: 'end'} : {};
  },
  ended: () => ({playState: END, controllerViewVisible: true, isInterrupted: false}),
  paused: ({playState}) => (playState === END ? {} : {playState: PAUSED}),
  failed: () => ({playState: PAUSED, keepsControls: true}),
  /** The time limit's lock or a popup covers the video. */
  locked: () => ({order: 'pause', keepsControls: true}),
  covered: (state, isCovered: boolean) => follow(state, {isCovered}),
  askedToSkip({isAskingToSkip, playState}) {
    if (isAskingToSkip) return {};
    return {isAskingToSkip: true, isInterrupted: playState !== PAUSED, order: 'pause'};
  },
  stayed: state => follow(state, {isAskingToSkip: false}),
  rewarded: (_, star: number) => ({stage: 'finish', star, isAskingToSkip: false, isInterrupted: false}),
  moved: (_, position: Partial<Position>) => position,
  dragged: (_, dragSeconds: number | undefined) => ({dragSeconds}),
  /** The player asks the page to show or hide its controls. `isKept`: an open prompt keeps them visible. */
  controlsChanged({playState, dragSeconds}, isVisible: boolean, isKept = false) {
    if (playState === END || isKept) return {controllerViewVisible: true};
    return {hasStatusBar: isVisible, ...(dragSeconds === undefined && {controllerViewVisible: isVisible})};
  },
} satisfies Record<string, VideoEvent<never[]>>;
