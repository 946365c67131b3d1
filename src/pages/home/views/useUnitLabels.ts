import {useEffect, useLayoutEffect, useState} from 'react';
import {useStore} from 'react-redux';
import {Easing, useSharedValue, withSequence, withTiming} from 'react-native-reanimated';
import {VoiceType} from '#/data/Enumerations';
import type {RootState} from '#/data/types/store';
import {SoundService} from '#/service/SoundService';
import {
  numberCategoryByLevelIdSelector,
  selectCourseTree,
  selectCurrentUnitByLevelId,
} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';

/** `lock`: the unit lies beyond the kid's current one. */
export type UnitLabel = {name: string; index: number; lock: boolean};

/** How long a unit has to stay in view before it is named, in ms. */
const REST = 200;
const MOVE = {duration: 200, easing: Easing.bezier(0.37, 0, 0.63, 1)};

function selectUnitAt(state: RootState, levelId: number, index: number) {
  const node = numberCategoryByLevelIdSelector(state, levelId)?.children[index];
  return node && selectCourseTree(state)?.courses[node.node_id];
}

/** Index of the unit in view; until the list has scrolled, that of the current unit. */
function scrolledUnitIndex(state: RootState, levelId: number) {
  const stored = state.util.scrolledUnitIndexByLevelId[levelId];
  return Math.max(0, stored ?? selectCurrentUnitByLevelId(state, levelId)?.index ?? 0);
}

/**
 * Two labels take turns naming the unit in view: the one at offset 0 is visible, the other one is `distance` away. For
 * a later unit both move in the negative direction. A change of level, name or lock shows at once, without a sound.
 */
export function useUnitLabels(levelId: number, distance: number) {
  const {dispatch, getState, subscribe} = useStore<RootState>();
  const currentIndex = useAppSelector(state => selectCurrentUnitByLevelId(state, levelId)?.index);
  const atStart = () => {
    const index = scrolledUnitIndex(getState(), levelId);
    return {levelId, index, left: index, isTop: true};
  };
  const [named, setNamed] = useState(atStart);
  if (named.levelId !== levelId) setNamed({...atStart(), isTop: named.isTop});
  const {index, left, isTop} = named;

  const topLabelSharedValue = useSharedValue(0);
  const bottomLabelSharedValue = useSharedValue(distance);
  const scaleSharedValue = useSharedValue(1);

  // Not through a selector: a render for each unit that scrolls by would cost frames.
  useEffect(() => {
    let inView = index;
    let timer: ReturnType<typeof setTimeout> | undefined;
    function nameUnit() {
      const shift = inView > index ? distance : -distance;
      (isTop ? topLabelSharedValue : bottomLabelSharedValue).set(withTiming(-shift, MOVE));
      (isTop ? bottomLabelSharedValue : topLabelSharedValue).set(
        withSequence(withTiming(shift, {duration: 0}), withTiming(0, MOVE)),
      );
      scaleSharedValue.set(withSequence(withTiming(1.04, MOVE), withTiming(1, MOVE)));
      SoundService.getInstance().playEffect(VoiceType.Scroll_To_Next_Lesson);
      HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
      setNamed({levelId, index: inView, left: index, isTop: !isTop});
    }
    function follow() {
      const next = scrolledUnitIndex(getState(), levelId);
      if (next === inView) return;
      inView = next;
      clearTimeout(timer);
      if (next !== index) timer = setTimeout(nameUnit, REST);
    }
    follow();
    const stop = subscribe(follow);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [
    getState,
    subscribe,
    levelId,
    index,
    isTop,
    distance,
    topLabelSharedValue,
    bottomLabelSharedValue,
    scaleSharedValue,
  ]);
  useLayoutEffect(() => {
    if (currentIndex === undefined || getState().util.scrolledUnitIndexByLevelId[levelId] !== undefined) return;
    dispatch(utilSlice.actions.changeScrolledUnitIndex({levelId, index: currentIndex}));
  }, [dispatch, getState, levelId, currentIndex]);

  const unit = useAppSelector(state => selectUnitAt(state, levelId, index));
  const leftUnit = useAppSelector(state => selectUnitAt(state, levelId, left));
  const labelOf = (at: number, name = ''): UnitLabel => ({name, index: at, lock: at > (currentIndex ?? 0)});
  const [seen, hidden] = [labelOf(index, unit?.label), labelOf(left, leftUnit?.label)];
  return {
    /** The record of the named unit; undefined in a level without units. */
    unit,
    currentUnitIndexInCategory: index,
    topLabel: isTop ? seen : hidden,
    bottomLabel: isTop ? hidden : seen,
    /** Whether the top label is the visible one after the animation. */
    isTop,
    topLabelSharedValue,
    bottomLabelSharedValue,
    /** Grows briefly with each move. */
    scaleSharedValue,
  };
}

export type UnitLabels = ReturnType<typeof useUnitLabels>;
