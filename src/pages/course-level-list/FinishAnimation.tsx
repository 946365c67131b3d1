import React, {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import Reanimated, {Easing, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {medalAnimation, medalLabel} from '#/component/medalAnimation';
import type {LessonGrade, LessonStatus} from '#/data/types/course';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {useAppSelector} from '#/state/AppStore';
import {
  flightOffsets,
  measureFlight,
  RESTING_SCALE,
  sectionLocation,
  tellMedalLanded,
  useMedalLanded,
} from './sectionListUtils';

/** The other two grades have no animation: only the course's unit tests give them. */
const folders = {
  'A+': 'lesson-a-plus',
  A: 'lesson-a',
  B: 'lesson-b',
  'B-': 'lesson-b-minus',
} satisfies Record<Exclude<LessonGrade, 'B+' | 'C'>, string>;
type Grade = keyof typeof folders;
const hasMedal = (status?: LessonStatus): status is Grade => status !== undefined && status in folders;
const statusOf = (lessonId: number) => MiniCourseManager.getInstance().getLessonFinishedStatus(lessonId);

/** The large medal over the dimmed page, and its flight to the slot. */
function Celebration({grade}: {grade: Grade}) {
  const flight = useSharedValue(0);
  const target = useSharedValue({x: 0, y: 0});
  const dimming = useAnimatedStyle(() => ({opacity: 1 - flight.get()}), [flight]);
  const place = useAnimatedStyle(() => {
    const part = flight.get();
    const {x, y} = target.get();
    return {transform: [{scale: 1 - (1 - RESTING_SCALE) * part}, {translateY: y * part}, {translateX: x * part}]};
  }, [flight, target]);

  async function fly() {
    await measureFlight();
    target.set(flightOffsets(sectionLocation));
    flight.set(
      withTiming(1, {duration: 500, easing: Easing.linear}, isDone => {
        if (isDone) scheduleOnRN(tellMedalLanded);
      }),
    );
  }

  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.layer} testID="medal-celebration">
      <Reanimated.View style={[styles.dark, dimming]} />
      <View ref={sectionLocation.startRef} collapsable={false}>
        <Reanimated.View style={place}>
          <LottieView
            {...medalAnimation(`chapter${grade}`, folders[grade])}
            autoPlay
            loop={false}
            style={styles.player}
            onAnimationFinish={isCancelled => isCancelled || void fly()}
          />
        </Reanimated.View>
      </View>
    </View>
  );
}

function Slot({grade}: {grade?: Grade}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View ref={sectionLocation.endContainerRef} collapsable={false} style={styles.slot}>
      {grade && (
        <View accessibilityRole="image" accessibilityLabel={medalLabel(grade)} style={styles.resting}>
          <LottieView
            {...medalAnimation(`chapter${grade}2`, `${folders[grade]}-idle`)}
            autoPlay
            loop={false}
            style={styles.player}
          />
        </View>
      )}
    </View>
  );
}

interface Props {
  /** 0 is the layer over the whole page, 1 the slot in the report's cell. */
  stage: 0 | 1;
  lessonId: number;
  /** The medal that the lesson had when the parent first rendered; it is not celebrated. */
  medalAtFirstRender?: LessonStatus;
  /** Both are called when a new grade is found. */
  scrollToEnd?: () => void;
  setNewReportReady?: (isReady: boolean) => void;
}

/** Celebrates a grade that is new when the page gets the focus. */
export function FinishAnimation({stage, lessonId, medalAtFirstRender, scrollToEnd, setNewReportReady}: Props) {
  const [phase, setPhase] = useState<'none' | 'celebrating' | 'resting'>(medalAtFirstRender ? 'resting' : 'none');
  const celebrated = useRef(medalAtFirstRender);
  const holder = useSyncedRef({scrollToEnd, setNewReportReady});
  useAppSelector(({user}) => user.miniCourse?.lessonsFinishedStatus?.[lessonId]);
  useMedalLanded(() => setPhase('resting'));
  useWhileFocused(() => {
    const found = statusOf(lessonId);
    if (!found || found === celebrated.current) return undefined;
    celebrated.current = found;
    holder.current.scrollToEnd?.();
    setPhase(hasMedal(found) ? 'celebrating' : 'resting');
    holder.current.setNewReportReady?.(true);
    if (stage === 1 || hasMedal(found) || !MiniCourseManager.getInstance().checkLessonStatusHasGrade(found)) {
      return undefined;
    }
    // The steps after a medal also follow a grade without one.
    const timer = setTimeout(tellMedalLanded);
    return () => clearTimeout(timer);
  }, [stage, lessonId, holder]);

  const status = statusOf(lessonId);
  const grade = hasMedal(status) ? status : undefined;
  if (stage === 1) return <Slot grade={phase === 'resting' ? grade : undefined} />;
  return phase === 'celebrating' && grade && <Celebration key={grade} grade={grade} />;
}

const centred = {alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'} as const;
const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, ...centred, overflow: 'hidden'},
    dark: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.7)'},
    player: {width: scaleSize(400), height: scaleSize(400), marginBottom: scaleSize(19)},
    slot: {...centred, width: scaleSize(43), height: scaleSize(43), marginTop: isHdMode() ? scaleSize(16) : 0},
    resting: {transform: [{scale: RESTING_SCALE}]},
  });
