import {useEffect, useState, type RefObject} from 'react';
import {AppState} from 'react-native';
import {randomInt} from 'es-toolkit';
import type LottieView from 'lottie-react-native';
import type {AnimationObject} from 'lottie-react-native';
import {useIsInFront} from '#/hooks/useIsInFront';
import {SoundService, VoiceType} from '#/service/SoundService';

export const RabbitAnimState = {HI: 'HI', LOOP: 'LOOP', JUMP: 'JUMP'} as const;
export type RabbitAnimState = keyof typeof RabbitAnimState;

/** `frames`: of "dressing_All". `time`: how long the state lasts, in ms. */
const segments = {
  HI: {frames: [75, 122], time: () => 1500, next: RabbitAnimState.LOOP},
  LOOP: {frames: [0, 75], time: () => randomInt(5000, 20_001), next: RabbitAnimState.JUMP},
  JUMP: {frames: [122, 256], time: () => 4400, next: RabbitAnimState.LOOP},
} as const;
const FRAMES_A_SECOND = 30;
/** How long a screen needs to slide in, in ms. */
const ENTERING_TIME = 400;

/** Plays a state's segment, and pauses in the background. Returns a function that cancels it. */
function playSegment(player: LottieView | null, state: RabbitAnimState, onEnd: () => void) {
  const {frames, time} = segments[state];
  const [first, last] = frames;
  const duration = time();
  let left = duration;
  let startedAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function go() {
    const done = state === RabbitAnimState.LOOP ? 0 : Math.floor(((duration - left) * FRAMES_A_SECOND) / 1000);
    // Not `resume`: on iOS it plays on to the end of the whole animation.
    player?.play(Math.min(first + done, last - 1), last);
    startedAt = Date.now();
    timer = setTimeout(onEnd, left);
  }
  const subscription = AppState.addEventListener('change', appState => {
    if (appState === 'background' && timer !== undefined) {
      clearTimeout(timer);
      timer = undefined;
      left = Math.max(0, left - (Date.now() - startedAt));
      player?.pause();
    } else if (appState === 'active' && timer === undefined) go();
  });

  player?.reset();
  if (state === RabbitAnimState.HI) SoundService.getInstance().playEffect(VoiceType.HI);
  go();
  return () => {
    clearTimeout(timer);
    subscription.remove();
  };
}

/**
 * The rabbit greets when its screen is first shown, and then alternates between idling and jumping while the screen is
 * in front. A new `source`, the player's animation, starts with idling.
 */
export function useRabbitStates(player: RefObject<LottieView | null>, source: AnimationObject | undefined) {
  const isInFront = useIsInFront();
  /** A new object restarts its state. `isFirst` is true until the first greeting is over. */
  const [step, setStep] = useState<{state: RabbitAnimState; isFirst?: boolean}>({state: 'HI', isFirst: true});
  const [played, setPlayed] = useState(source);
  if (source !== played) {
    setPlayed(source);
    if (!step.isFirst) setStep({state: RabbitAnimState.LOOP});
  }

  const isReady = source !== undefined;
  useEffect(() => {
    if (!isReady || !isInFront) return undefined;
    const next = () => setStep({state: segments[step.state].next});
    let cancel: (() => void) | undefined;
    const start = setTimeout(
      () => {
        cancel = playSegment(player.current, step.state, next);
      },
      step.isFirst ? ENTERING_TIME : 0,
    );
    return () => {
      clearTimeout(start);
      cancel?.();
    };
  }, [isReady, isInFront, step, player]);
  useEffect(() => (isInFront ? () => SoundService.getInstance().stopEffect(VoiceType.HI) : undefined), [isInFront]);

  return {
    state: step.state,
    /** Ignored unless the rabbit is idling. */
    greet() {
      if (step.state === RabbitAnimState.LOOP) setStep({state: RabbitAnimState.HI});
    },
  };
}
