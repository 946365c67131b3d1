import React, {useEffect, useRef, useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import Reanimated, {Easing, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {isHdMode, scaleSize_portrait as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H10, H14, H17} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupData, PopupViewProps} from '#/data/types/popup';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useFirstPress} from '../notice/useFirstPress';

const {COMPONENT, GENERAL} = Images;
const QUESTION = '小朋友，这节课你喜欢吗？';
/** Analytics gets the labels exactly as written here, with their line breaks. */
const _chooseItems = [
  {face: COMPONENT.RABBIT_DISLIKE_VERY, label: '非常不\n喜欢', width: 40},
  {face: COMPONENT.RABBIT_DISLIKE, label: '不喜欢', width: 40},
  {face: COMPONENT.RABBIT_COMMONLY, label: '一般般', width: 40},
  {face: COMPONENT.RABBIT_LIKE, label: '喜欢', width: 40},
  {face: COMPONENT.RABBIT_LIKE_VERY, label: '非常\n喜欢', width: 46},
];
/** How long the selected face is shown before the sheet closes, in ms. */
const REST = 1000;
const slide = {duration: 300, easing: Easing.elastic(0.85)};

function reportAnswer(answer: string, since: number, {course_id, lesson_id}: PopupData['Questionnaire']) {
  AnalyticsModule.complete_questionnaire({
    question: QUESTION,
    answer,
    entry_point: '完成课程',
    game_duration: Date.now() - since,
    course_id,
    lesson_id,
  });
}

/** A sheet that asks how a lesson was liked. Both builds and layouts show the same Chinese texts. */
export function Questionnaire({hide, data}: PopupViewProps<'Questionnaire'>) {
  const styles = useStyleSheet(makeStyles);
  const [_beginShowTime] = useState(() => Date.now());
  const {height} = useDimensions();
  const [activeIndex, setActiveIndex] = useState<number>();
  const offset = useSharedValue(height);
  const place = useAnimatedStyle(() => ({transform: [{translateY: offset.get()}]}), [offset]);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    offset.set(withTiming(0, slide));
    return () => clearTimeout(leaving.current);
  }, [offset]);

  const {course_id, lesson_id} = data;
  const report = (answer: string) => reportAnswer(answer, _beginShowTime, data);
  function slideOut(callback?: () => void) {
    const end = () => {
      hide();
      callback?.();
    };
    offset.set(
      withTiming(height, slide, isDone => {
        if (isDone) scheduleOnRN(end);
      }),
    );
  }

  const answerOnce = useFirstPress();
  const leaveOnce = useFirstPress();
  const choose = (index: number) =>
    answerOnce(() => {
      report(_chooseItems[index]!.label);
      setActiveIndex(index);
    });
  // Also runs when the finger slides off the face.
  const release = leaveOnce(() => {
    const invite = () => RootPopUpManager.getInstance().showParticipateQsnnaire(course_id, lesson_id);
    leaving.current = setTimeout(() => slideOut(invite), REST);
  });
  const close = leaveOnce(() => {
    answerOnce(() => report('close'))();
    slideOut();
  });

  return (
    <CustomizeModal visible onRequestClose={hide} style={styles.backdrop}>
      <Reanimated.View style={[styles.sheet, place]}>
        <View style={styles.band}>
          <View style={styles.column}>
            <View style={styles.pill}>
              <H14 allowFontScaling={false} style={styles.pillText}>
                课程评价:
              </H14>
            </View>
            <H17 style={styles.question}>{QUESTION}</H17>
            <Image source={GENERAL.QUESTIONNAIRE_AVATAR.source} style={styles.rabbit} />
          </View>
          <ClosePicture picture={GENERAL.CLOSE_ICON} style={styles.close} onPress={close} />
        </View>
        <View style={[styles.column, styles.row]}>
          {_chooseItems.map(({face, label, width}, index) => {
            const isActive = index === activeIndex;
            return (
              <TouchableOpacity
                key={label}
                accessibilityRole="radio"
                aria-checked={isActive}
                accessibilityLabel={label.replace('\n', '')}
                activeOpacity={0.8}
                style={styles.choice}
                onPress={choose(index)}
                onPressOut={release}
              >
                <Image source={face.source} resizeMode="contain" style={[styles.face, {width: scale(width)}]} />
                <H10 style={styles.label}>{label}</H10>
                <Image source={(isActive ? COMPONENT.SELECTED : COMPONENT.NOT_SELECT).source} style={styles.mark} />
              </TouchableOpacity>
            );
          })}
        </View>
      </Reanimated.View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    backdrop: {justifyContent: 'flex-end', overflow: 'hidden'},
    // Extends below the screen, so that the overshoot of the slide leaves no gap.
    sheet: {width: '100%', marginBottom: -scale(60), paddingBottom: scale(60), backgroundColor: colors.white},
    band: {
      zIndex: 1,
      height: scale(132),
      marginTop: -scale(20),
      borderTopLeftRadius: scale(20),
      borderTopRightRadius: scale(20),
      backgroundColor: colors.yellow,
    },
    // On a tablet the faces would be too far apart.
    column: {width: isHdMode() ? scale(375) : '100%', alignSelf: 'center'},
    pill: {
      width: scale(77),
      height: scale(23),
      marginTop: scale(32),
      marginLeft: scale(16),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scale(11.5),
      backgroundColor: 'rgba(255, 255, 255, 0.4)',
    },
    pillText: {color: colors.ink},
    question: {marginTop: scale(16), marginLeft: scale(16), marginRight: scale(125), color: colors.ink},
    rabbit: {position: 'absolute', top: scale(32), right: scale(8), width: scale(113), height: scale(118)},
    close: {position: 'absolute', top: 0, right: 0, padding: scale(13)},
    row: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingTop: scale(64),
      paddingBottom: scale(38),
      paddingHorizontal: scale(33),
    },
    choice: {width: scale(46), height: scale(126), alignItems: 'center', justifyContent: 'space-between'},
    face: {height: scale(50)},
    label: {fontSize: scale(10), lineHeight: scale(12), textAlign: 'center', color: colors.body},
    mark: {width: scale(25), height: scale(25)},
  });
