/*
 * Draws the top part that the report on screen and the shared poster have in common: a party
 * picture with the kid's avatar, the comparison with others, and a board with the section's name
 * and two figures. The caller gives the width of the column in points, and the background pictures
 * and the top padding are derived from it, while texts and the board use the screen's scale. The
 * avatar's clothes and the language come from the app store, and the numbers come ready from the
 * report.
 */
import React from 'react';
import {Image, ImageBackground, StyleSheet, View} from 'react-native';
import {isHdMode, isPad, scaleSize_portrait_real as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H16, H22, H30} from '#/component/StyledText';
import {HBase} from '#/component/StyledText/HBase';
import {AvatarView} from '#/component/AvatarView';
import {pictures} from '#/resource/generated';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import type {SectionReport} from './rules';

/** Side of the light behind the avatar, in design units. */
const LIGHT = 126;
/**
 * Factor for the avatar's transform. It goes through scale like the lengths, so the avatar keeps
 * its proportion to the light on every screen.
 */
const AVATAR = 0.78;
const sizeOf = ({width, height}: {width: number; height: number}) => ({width: scale(width), height: scale(height)});

/** The heading's flags go on beside the column. `width`: of the column, in points. */
function MoreFlags({width}: {width: number}) {
  const {learning_report_flags_left: left, learning_report_flags_right: right} = pictures;
  // Points per design unit of this column: a width of 750 gives 2.
  const unit = width / 375;
  // The right flag takes the size of the left one too.
  const place = {position: 'absolute', top: 0, width: left.width * unit, height: left.height * unit} as const;
  // Negative for a flag wider than 20 units, which moves it out of the column except for 20 units
  // that overlap its edge. A flag 120 units wide at a unit of 1 gets -100 and so reaches from -100
  // to 20.
  const outside = (20 - left.width) * unit;
  return (
    <>
      <Image source={left.source} style={{...place, left: outside}} />
      <Image source={right.source} style={{...place, right: outside}} />
    </>
  );
}

/** `width` in points. */
function Party({width}: {width: number}) {
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const {BG_IPAD_ZH, BG_IPAD_EN, BG_IPHONE_ZH, BG_IPHONE_EN} = Images.LEARNING_REPORT;
  const [zh, en] = isPad ? [BG_IPAD_ZH, BG_IPAD_EN] : [BG_IPHONE_ZH, BG_IPHONE_EN];
  // The picture's own size serves just as a ratio. In a column 375 wide, a picture of 750 by 600
  // becomes 300 high. It is placed absolutely, so it takes no room and the rest of the head is
  // laid out over it.
  const {source, ...size} = isChinese ? zh : en;
  return (
    <Image
      source={source}
      style={{position: 'absolute', top: 0, left: 0, width, height: (width * size.height) / size.width}}
    />
  );
}

export function TitleRow({text}: {text: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.titleRow}>
      <View style={styles.mark} />
      <H16 numberOfLines={1} style={styles.title}>
        {text}
      </H16>
    </View>
  );
}

/**
 * The small unit stands on the same baseline as the large digits.
 */
function Figure({caption, value, unit}: {caption: string; value: number; unit: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.figure}>
      <H12 numberOfLines={1}>{caption}</H12>
      <View style={styles.value}>
        <H30 style={styles.digits}>{value}</H30>
        <H12>{unit}</H12>
      </View>
    </View>
  );
}

interface Props {
  report: SectionReport;
  /** In points. */
  width: number;
  /** For the shared picture, which has no buttons. */
  isPicture?: boolean;
}

/** The kid's avatar among balloons, and how the section went. */
export function ReportHead({report, width, isPicture = false}: Props) {
  const styles = useStyleSheet(makeStyles);
  // Read from the store, so the avatar changes as soon as the kid wears something else.
  const worn = useAppSelector(({user}) => user.cur_dress);
  const {AVATAR_BG_IPAD, AVATAR_BG_IPHONE, DATA_BOARD} = Images.LEARNING_REPORT;
  const light = isPad ? AVATAR_BG_IPAD : AVATAR_BG_IPHONE;
  // The flags and the party come first because later siblings are drawn over earlier ones. The
  // flags are for HD, where the column is narrower than the window and leaves room beside it. The
  // poster does without them, and its avatar is disabled.
  return (
    // The avatar starts below the text in the picture, which scales with the width.
    <View style={[styles.head, {width, paddingTop: width * 0.145}]}>
      {isHdMode() && !isPicture && <MoreFlags width={width} />}
      <Party width={width} />
      <ImageBackground source={light.source} style={styles.light}>
        <AvatarView dressList={worn} disabled={isPicture} style={styles.avatar} />
      </ImageBackground>
      <H22 style={styles.heading}>{Strings.learning_finish_exercise}</H22>
      <HBase style={styles.comparison}>
        {Strings.learning_over_rate1} <HBase style={styles.overRate}>{report.overRate}%</HBase>{' '}
        {Strings.learning_over_rate2}
      </HBase>
      <ImageBackground source={DATA_BOARD.source} style={[styles.board, sizeOf(DATA_BOARD)]}>
        <TitleRow text={report.label} />
        <View style={styles.figures}>
          <Figure caption={Strings.learning_report_toal_score} value={report.correctRate} unit=" %" />
          <View style={styles.divider} />
          <Figure
            caption={Strings.learning_report_questions_completed}
            value={report.totalQuestions}
            unit={` ${Strings.learning_report_questions_unit}`}
          />
        </View>
      </ImageBackground>
    </View>
  );
}

const makeStyles = () => {
  // Shared by the sentence and the percentage inside it. The percentage has a larger font but
  // keeps the line height of 22, so it doesn't push the lines apart.
  const line = {fontSize: scale(15), lineHeight: scale(22), color: colors.ink};
  // flexShrink lets a long section name be cut off at the end of its row. Without it the name
  // could run past the board. Both figures have flex 1, so the divider stays in the middle
  // whatever their digits.
  return StyleSheet.create({
    head: {alignItems: 'center'},
    light: {width: scale(LIGHT), height: scale(LIGHT), alignItems: 'center', justifyContent: 'center'},
    avatar: {transform: [{scale: scale(AVATAR)}]},
    heading: {color: colors.ink},
    comparison: line,
    overRate: {...line, fontSize: scale(18), color: '#e0301e'},
    board: {marginTop: scale(8), paddingHorizontal: scale(16), paddingTop: scale(12)},
    titleRow: {flexDirection: 'row', alignItems: 'center', gap: scale(7)},
    mark: {width: scale(5), height: scale(16), borderRadius: scale(2.5), backgroundColor: colors.orange},
    title: {flexShrink: 1, color: colors.ink},
    figures: {flexDirection: 'row', alignItems: 'center', marginTop: scale(10)},
    figure: {flex: 1, alignItems: 'center'},
    value: {flexDirection: 'row', alignItems: 'baseline'},
    digits: {color: colors.violet},
    divider: {width: scale(1), height: scale(38), backgroundColor: colors.cloudEdge},
  });
};
