/*
 * Draws one question with its options and the controls that suit its type. It keeps no state: the
 * options to show and the answer text come in as props, and presses go out through the three
 * handlers. The look of an option follows from `isChosen`, so a press is visible only after the
 * parent has passed the new answer back.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {getIphoneHeaderHeight, scaleSize_portrait as unit, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, H17, H22, H24, TouchableScale} from '#/component';
import {SolidButton} from '#/component/SolidButton';
import type {GradeQuestion} from '#/data/types/account';
import {OptionList} from '#/pages/novice_questionnaire/view/OptionList';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {isChosen} from './answers';

type Props = {
  question: GradeQuestion;
  /** The options for the chosen grade. */
  options: string[];
  /**
   * Hides the title on the first page, even if the question has one.
   */
  isFirst: boolean;
  isLast: boolean;
  /** Whether a press on an option finishes the page; otherwise a button does. */
  isSingle: boolean;
  /**
   * For several answers this is one text such as 'AB;C;'. Missing or empty text disables the next
   * button.
   */
  answer?: string;
  onPressItem(option: string): void;
  onPressNext(): void;
  onPressSkip(): void;
};

/**
 * In design units. The button and the pale cover over it share the width and height, so the cover
 * fits the button.
 */
const BUTTON = {width: 309, height: 60, offset: 5};

/**
 * The three handlers are gathered in `actions`, which sets them apart from the values.
 */
export function QuestionPage({question, options, isFirst, isLast, isSingle, answer, ...actions}: Props) {
  const {topic, title} = question;
  const hasTitle = !isFirst && Boolean(title);
  const {width} = useDimensions();
  const styles = useStyleSheet(makeStyles);
  const {BG} = Images.NOVICE_LAUNCH;

  // The text of an option is both its key and the value it reports, so the options of a question
  // must differ from each other.
  function renderItem(option: string) {
    const isOn = isChosen(answer, option);
    // Used only for several answers. A single choice has an empty box of the same size there,
    // which balances the one on the left and keeps the text centred.
    const mark = Images.NOVICE_LAUNCH[isOn ? 'SELECTED' : 'NOT_SELECTED'];
    return (
      <TouchableScale
        key={option}
        accessibilityRole={isSingle ? 'radio' : 'checkbox'}
        aria-checked={isOn}
        activeScale={0.99}
        style={[styles.option, isOn && styles.chosen]}
        onPress={() => actions.onPressItem(option)}
      >
        <View style={styles.mark} />
        <H16 numberOfLines={2} style={[styles.text, isOn && styles.chosenText]}>
          {option}
        </H16>
        {isSingle ? <View style={styles.mark} /> : <Image source={mark.source} style={styles.mark} />}
      </TouchableScale>
    );
  }

  // The background keeps its proportions at full width: a picture of 800 by 600 on a screen 400
  // wide becomes 300 high. A single choice has no controls before the last page, where it gets
  // skip alone. A page with several answers has both the next button and skip.
  return (
    <View style={styles.page}>
      <Image source={BG.source} style={[styles.background, {width, height: (width * BG.height) / BG.width}]} />
      <View style={styles.column}>
        {topic ? (
          <H22 accessibilityRole="header" style={styles.topic}>
            {topic}
          </H22>
        ) : (
          <View style={styles.noTopic} />
        )}
        {hasTitle && <H24 style={styles.title}>{title}</H24>}
        <OptionList look={optionLook()} above={hasTitle ? unit(45) : 0}>
          {options.map(renderItem)}
        </OptionList>
      </View>
      <View style={styles.controls}>
        {!isSingle && (
          <View style={styles.next}>
            <SolidButton
              width={unit(BUTTON.width)}
              height={unit(BUTTON.height)}
              offetY={unit(BUTTON.offset)}
              foregroundColor="rgb(255, 211, 37)"
              backgroundColor="rgb(255, 198, 0)"
              textStyle={styles.nextText}
              text={isLast ? Strings.confirm : Strings.next_step}
              disabled={!answer}
              onPress={actions.onPressNext}
            />
            {!answer && <View style={styles.cover} />}
          </View>
        )}
        {(!isSingle || isLast) && (
          <TouchableScale activeScale={0.9} hitSlop={unit(10)} style={styles.skip} onPress={actions.onPressSkip}>
            <H17 style={styles.skipText}>{Strings.skip}</H17>
          </TouchableScale>
        )}
      </View>
    </View>
  );
}

/**
 * The row height repeats the height of the `option` style and must change with it. With the gap,
 * each row takes 50 + 15 = 65 design units. As a function it reads the scale on each render.
 */
const optionLook = () => ({row: {height: unit(50)}, gap: unit(15)});

/**
 * An option's radius of 25 is half its height of 50, which rounds its ends. `cover` lies over the
 * button at half opacity while there is no answer, which makes it look pale. `skip` is a small box
 * of 52 by 29, so its touch area is widened by the hitSlop above.
 */
const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center'},
    background: {position: 'absolute', top: 0},
    column: {flex: 1, width: unit(309)},
    topic: {
      marginTop: unit(86 + getIphoneHeaderHeight()),
      marginBottom: unit(26),
      lineHeight: unit(28),
      letterSpacing: 1,
      textAlign: 'center',
    },
    noTopic: {height: 77},
    title: {marginHorizontal: unit(35), fontWeight: '100', textAlign: 'center'},
    option: {
      width: unit(285),
      height: unit(50),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: unit(14),
      borderWidth: unit(2),
      borderRadius: unit(25),
      borderColor: 'rgb(231, 231, 231)',
      backgroundColor: colors.white,
    },
    chosen: {borderColor: 'rgb(255, 224, 102)', backgroundColor: 'rgba(255, 211, 37, 0.1)'},
    mark: {width: unit(18), height: unit(18)},
    text: {flexShrink: 1, textAlign: 'center', color: 'rgb(51, 51, 51)', opacity: 0.9},
    chosenText: {opacity: 1},
    controls: {alignItems: 'center', marginBottom: unit(30)},
    next: {marginBottom: unit(20)},
    nextText: {fontSize: unit(20), color: colors.white},
    cover: {
      position: 'absolute',
      width: unit(BUTTON.width),
      height: unit(BUTTON.height),
      borderRadius: unit(20),
      backgroundColor: colors.white,
      opacity: 0.5,
    },
    skip: {width: unit(52), height: unit(29), alignItems: 'center', justifyContent: 'center'},
    skipText: {color: 'rgb(255, 198, 0)'},
  });
