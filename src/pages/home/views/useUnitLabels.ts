import {useEffect, useLayoutEffect, useState} from 'react';
import {Easing, useSharedValue, withSequence, withTiming} from 'react-native-reanimated';
import {VoiceType} from '#/data/Enumerations';
import type {RootState} from '#/data/types/store';
import {SoundService} from '#/service/SoundService';
import {
  numberCategoryByLevelIdSelector,
  selectCourseTree,
  selectCurrentUnitByLevelId,
} from '#/state/actions/UtilActions';
import {useAppDispatch, useAppSelector} from '#/state/AppStore';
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
function useScrolledUnitIndex(levelId: number, currentIndex: number | undefined) {
  const dispatch = useAppDispatch();
  const stored = useAppSelector(({util}) => util.scrolledUnitIndexByLevelId[levelId]);
  useLayoutEffect(() => {
    if (stored !== undefined || currentIndex === undefined) return;
    dispatch(utilSlice.actions.changeScrolledUnitIndex({levelId, index: currentIndex}));
  }, [dispatch, stored, levelId, currentIndex]);
  return Math.max(0, stored ?? currentIndex ?? 0);
}

/**
 * Two labels take turns naming the unit in view: the one at offset 0 is visible, the other one is `distance` away. For
 * a later unit both move in the negative direction. A change of level, name or lock shows at once, without a sound.
 */
export function useUnitLabels(levelId: number, distance: number) {
  const currentIndex = useAppSelector(state => selectCurrentUnitByLevelId(state, levelId)?.index);
  const scrolledUnitIndex = useScrolledUnitIndex(levelId, currentIndex);
  const [named, setNamed] = useState({levelId, index: scrolledUnitIndex, left: scrolledUnitIndex, isTop: true});
  if (named.levelId !== levelId) setNamed({...named, levelId, index: scrolledUnitIndex, left: scrolledUnitIndex});
  const {index, left, isTop} = named;

  const topLabelSharedValue = useSharedValue(0);
  const bottomLabelSharedValue = useSharedValue(distance);
  const scaleSharedValue = useSharedValue(1);

  useEffect(() => {
    if (scrolledUnitIndex === index) return undefined;
    const timer = setTimeout(() => {
      const shift = scrolledUnitIndex > index ? distance : -distance;
      (isTop ? topLabelSharedValue : bottomLabelSharedValue).set(withTiming(-shift, MOVE));
      (isTop ? bottomLabelSharedValue : topLabelSharedValue).set(
        withSequence(withTiming(shift, {duration: 0}), withTiming(0, MOVE)),
      );
      scaleSharedValue.set(withSequence(withTiming(1.04, MOVE), withTiming(1, MOVE)));
      SoundService.getInstance().playEffect(VoiceType.Scroll_To_Next_Lesson);
      HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
      setNamed({levelId, index: scrolledUnitIndex, left: index, isTop: !isTop});
    }, REST);
    return () => clearTimeout(timer);
  }, [
    levelId,
    scrolledUnitIndex,
    index,
    isTop,
    distance,
    topLabelSharedValue,
    bottomLabelSharedValue,
    scaleSharedValue,
  ]);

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
