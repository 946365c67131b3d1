import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H15} from '#/component';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {makeCardStyles} from './styles';

interface Props {
  canJump2LearningReportPage: boolean;
  /** Also called while there is no report yet; it then shows why. */
  jump2LearningReportPage(): void;
}

/** The last card on the path of a section's skills. Opens the section's report. */
export function LearnReportCard({canJump2LearningReportPage: isOpen, jump2LearningReportPage}: Props) {
  const card = useStyleSheet(makeCardStyles);
  const styles = useStyleSheet(makeStyles);
  const {skill_report_card: report, skill_arrow: arrow} = pictures;
  return (
    <TouchableScale activeOpacity={0.9} style={[card.row, styles.row]} onPress={jump2LearningReportPage}>
      <View style={styles.divider}>
        <View style={styles.dash} />
        <H12>{Strings.unlock_report}</H12>
        <View style={styles.dash} />
      </View>
      <View style={card.line} />
      <View style={[card.box, isOpen ? styles.gold : styles.grey]}>
        <Image source={report.source} style={[styles.picture, !isOpen && styles.faint]} />
        <View style={[card.column, !isOpen && styles.faint]}>
          <H15 numberOfLines={2} style={isOpen ? styles.white : styles.dark}>
            {Strings.learn_report}
          </H15>
          <H12 style={isOpen ? styles.white : styles.dark}>{Strings.practice_report}</H12>
        </View>
        {isOpen && <Image source={arrow.source} style={styles.arrow} />}
      </View>
    </TouchableScale>
  );
}

const makeStyles = () => {
  const {skill_report_card: report, skill_arrow: arrow} = pictures;
  return StyleSheet.create({
    row: {marginTop: scale(26)},
    divider: {
      position: 'absolute',
      top: scale(-18),
      left: 0,
      right: 0,
      height: scale(18),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scale(10),
      pointerEvents: 'none',
    },
    dash: {width: scale(36), height: scale(1), backgroundColor: colors.line},
    gold: {backgroundColor: '#ee9f00'},
    grey: {backgroundColor: '#eceff5'},
    picture: {width: scale(report.width), height: scale(report.height), marginHorizontal: scale(10)},
    faint: {opacity: 0.6},
    white: {color: colors.white},
    dark: {color: colors.ink},
    arrow: {width: scale(arrow.width), height: scale(arrow.height), marginRight: scale(13)},
  });
};
