import {useEffect, useRef, useState} from 'react';
import {useAnimatedStyle, useReducedMotion, useSharedValue, withSequence, withTiming} from 'react-native-reanimated';
import {scheduleOnRN, scheduleOnUI} from 'react-native-worklets';
import {selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';

const FRAME = 1000 / 30;
/** Durations of the animation away, the pause there, and the animation back, in ms. */
type Steps = [out: number, hold: number, back: number];
const CONTENT: Steps = [16 * FRAME, 31 * FRAME, 30 * FRAME];
const BAR: Steps = [20 * FRAME, 200, 20 * FRAME];
const LISTENER_ID = 1111;

const awayAndBack = (away: number, rest: number, [out, hold, back]: Steps) =>
  withSequence(
    withTiming(away, {duration: out}),
    withTiming(away, {duration: hold}),
    withTiming(rest, {duration: back}),
  );

/** Returns the level that the path shows. If animated, it follows the kid's level while path and bar are faded. */
export function useLevelSwitch(isAnimated: boolean) {
  const levelId = useAppSelector(selectCurrentLevelId);
  const [shownLevelId, setShownLevelId] = useState(levelId);
  const target = useRef(levelId);
  const isStill = useReducedMotion();
  const levelSwitchContentOpacity = useSharedValue(1);
  const levelSwitchContentTranslateY = useSharedValue(0);
  const levelSwitchBarOpacity = useSharedValue(1);
  const levelSwitchBarScale = useSharedValue(1);
  if (!isAnimated && shownLevelId !== levelId) setShownLevelId(levelId);

  useEffect(() => {
    const isNew = target.current !== levelId;
    target.current = levelId;
    if (!isNew || !isAnimated) return undefined;
    const updateCurrentUnitId = () => setShownLevelId(target.current);
    levelSwitchContentOpacity.set(awayAndBack(0, 1, CONTENT));
    levelSwitchContentTranslateY.set(awayAndBack(100, 0, CONTENT));
    levelSwitchBarScale.set(awayAndBack(0.5, 1, BAR));
    levelSwitchBarOpacity.set(awayAndBack(0, 1, BAR));
    scheduleOnUI(() => {
      'worklet';
      levelSwitchBarOpacity.removeListener(LISTENER_ID);
      levelSwitchBarOpacity.addListener(LISTENER_ID, opacity => {
        if (opacity >= 0.8) return;
        levelSwitchBarOpacity.removeListener(LISTENER_ID);
        scheduleOnRN(updateCurrentUnitId);
      });
    });
    // Fallback, because animations pause while the app is in the background.
    const timer = setTimeout(updateCurrentUnitId, isStill ? 0 : 1000);
    return () => clearTimeout(timer);
  }, [
    levelId,
    isAnimated,
    isStill,
    levelSwitchContentOpacity,
    levelSwitchContentTranslateY,
    levelSwitchBarOpacity,
    levelSwitchBarScale,
  ]);

  const contentStyle = useAnimatedStyle(() => ({
    opacity: levelSwitchContentOpacity.get(),
    transform: [{translateY: levelSwitchContentTranslateY.get()}],
  }));
  const barStyle = useAnimatedStyle(() => ({
    opacity: levelSwitchBarOpacity.get(),
    transform: [{scale: levelSwitchBarScale.get()}],
  }));
  return {shownLevelId, contentStyle, barStyle};
}
