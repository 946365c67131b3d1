import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {CourseNode} from '#/data/types/course';
import {useLeave} from '#/hooks/useLeave';
import {EnvManager} from '#/managers/env/EnvManager';
import {offerSkip, toastUnlocked} from '#/pages/main/skipUnit';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {openUnit} from './openUnit';

export const reviewText = () => byLang('复习', 'Review');
export const skipText = () => byLang('跳到这里', 'Jump here');

interface Props {
  unit: CourseNode;
  buttonText: string;
  /** Whether the kid may skip ahead by a test. */
  openUnitTest?: boolean;
}

/** The bottom of a unit's card: a link to its details, and the button to learn it or skip to it. */
export function EndActionButton({unit, buttonText, openUnitTest = false}: Props) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  const isSkip = buttonText === skipText();
  const look = isSkip ? styles.skip : buttonText === reviewText() ? styles.review : styles.other;

  function act() {
    AnalyticsModule.appClick({
      $element_name: 'unit-list-item-button',
      $element_content: buttonText,
      course_id: unit.course_id,
    });
    const isUnlocked = EnvManager.getInstance().isUnLockJourney();
    if (isSkip && openUnitTest && !isUnlocked) return offerSkip(unit, 'unit-list');
    if (isSkip && isUnlocked) toastUnlocked();
    return leave();
  }

  return (
    <View style={styles.row}>
      <TouchableScale style={styles.detail} onPress={() => openUnit(unit)}>
        <HBase style={styles.detailText}>{byLang('单元详情', 'About this unit')}</HBase>
        {!isHdMode() && <Glyph name="right" size={scaleSize(11.6)} color={colors.blue} />}
      </TouchableScale>
      <TouchableScale style={[styles.button, look]} onPress={act}>
        <HBase
          numberOfLines={1}
          style={[styles.text, {color: look.borderColor === look.backgroundColor ? colors.white : look.borderColor}]}
        >
          {buttonText}
        </HBase>
      </TouchableScale>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
    detail: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(5), paddingVertical: scaleSize(7)},
    detailText: {fontSize: scaleSize(12), color: colors.mute},
    button: {
      width: scaleSize(75),
      height: scaleSize(29),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(14.5),
    },
    review: {borderWidth: 2, borderColor: '#2cdb97', backgroundColor: 'transparent'},
    skip: {borderWidth: 2, borderColor: '#b2b2b2', backgroundColor: 'transparent'},
    other: {borderWidth: scaleSize_portrait(1), borderColor: '#2cdb97', backgroundColor: '#2cdb97'},
    text: {fontSize: scaleSize(12)},
  });
