/*
 * Draws one level as a page: its card, a panel with the units of two categories, and a floating
 * button that makes the level current and goes home. The card stands beside the scrolling part in
 * HD mode and scrolls with it otherwise. LevelButton lies outside the ScrollView, so it stays in
 * place while the units move.
 */
import React, {memo} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {FIRST_DEMO_LEVEL} from '#/common/Constants';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {CourseTree, LevelNode} from '#/data/types/course';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {backToHomePage} from '#/utils/NavigationUtils';
import {Card} from './Card';
import {switchLevel} from './levels';
import {SwitchHighlight} from './SwitchHighlight';
import {UnitTable} from './UnitTable';

/**
 * Repeats by the position of the page: index 5 takes 5 % 4 = 1, the violet.
 */
const cardColors = ['#68b0ff', '#8f78fb', '#60d7bd', '#fb87a2'];

/**
 * Drops the first character of the label for English, so "L2" becomes "level 2"; a label needs a
 * prefix of exactly one character. In Chinese the current level's text names no level, hence the
 * empty string.
 */
function buttonLabel(label: string, isCurrent: boolean) {
  const english = `level ${label.slice(1)}`;
  return isCurrent
    ? Strings.formatString(Strings.continueLevel, byLang('', english))
    : Strings.formatString(Strings.switchTo, byLang(label, english));
}

function LevelButton({level: {level_id, label}, isCurrent}: {level: LevelNode; isCurrent: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  // Tells the two uses of the button apart in the click data: "1" for going on with the current
  // level, "0" for switching.
  const mark = isCurrent ? '1' : '0';
  return (
    <TouchableScale
      activeScale={0.95}
      sensorsdataparams={{
        $element_id: 'switch_mini_course_level',
        $element_type: mark,
        $element_name: mark,
        $element_content: level_id,
      }}
      style={[styles.button, isCurrent && styles.currentButton, {bottom: bottom + scaleSize(20)}]}
      onPress={() => {
        // Called for the current level too, in which case the tests expect no request. The result
        // is not awaited, so the way home does not wait for it.
        switchLevel(level_id);
        backToHomePage();
      }}
    >
      <HBase style={[styles.label, isCurrent && styles.currentLabel]}>{buttonLabel(label, isCurrent)}</HBase>
    </TouchableScale>
  );
}

/**
 * The page is memoized, so tree and level must keep their identity between renders for it to be
 * skipped. index does no more than pick the card's colour.
 */
type Props = {tree: CourseTree; level: LevelNode; index: number; isCurrent: boolean; hasButton: boolean};

/** One level: whom it suits, its units, and the way into it. */
export const LevelPage = memo(function LevelPage({tree, level, index, isCurrent, hasButton}: Props) {
  const styles = useStyleSheet(makeStyles);
  // The children are the level's categories. The panel takes slice(1, 3), the second and third;
  // with fewer of them it shows fewer tables, and minHeight keeps it from collapsing.
  const {icon, title, subtitle, children} = level;
  // Made once and placed in one of two spots below, so the two layouts cannot differ in what the
  // card shows.
  const card = (
    <Card backgroundColor={cardColors[index % cardColors.length]!} icon={icon} title={title} subtitle={subtitle} />
  );
  return (
    <View style={styles.page}>
      {isHdMode() && card}
      <ScrollView
        testID={`level-${level.level_id}`}
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        {level.level_id >= FIRST_DEMO_LEVEL && <SwitchHighlight />}
        {!isHdMode() && card}
        <View>
          <Image source={byLang(pictures.stage_top, pictures.stage_top_en).source} style={styles.ribbon} />
          <View style={styles.panel}>
            {children.slice(1, 3).map(({node_id}) => (
              <UnitTable key={node_id} tree={tree} categoryId={node_id} />
            ))}
          </View>
        </View>
        <View style={styles.end} />
      </ScrollView>
      {hasButton && <LevelButton level={level} isCurrent={isCurrent} />}
    </View>
  );
});

function makeStyles() {
  // Gives the button round ends through height / 2. The panel slides 22 up under the ribbon, whose
  // zIndex keeps it in front; of the panel's top padding of 34, 22 lie behind the ribbon and 12
  // stay clear. In HD mode, before scaling, card, gap and panel take 230 + 30 + 684 = 944 of the
  // page's 1024.
  const height = scaleSize(50, 60);
  return StyleSheet.create({
    page: isHdMode()
      ? {
          flex: 1,
          width: scaleSize(1024),
          alignSelf: 'center',
          flexDirection: 'row',
          justifyContent: 'center',
          gap: scaleSize(30),
        }
      : {flex: 1},
    scroll: isHdMode() ? {flexGrow: 0} : {flex: 1},
    content: {alignItems: 'center', gap: scaleSize(14)},
    ribbon: {zIndex: 1, alignSelf: 'center', width: scaleSize(345), height: scaleSize(44)},
    panel: {
      width: scaleSize(345, 684),
      minHeight: scaleSize(120),
      gap: scaleSize(12, 16),
      marginTop: -scaleSize(22),
      paddingTop: scaleSize(34),
      paddingHorizontal: scaleSize(8, 16),
      paddingBottom: scaleSize(8, 16),
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    /** The last row scrolls clear of the button. */
    end: {height: scaleSize(120)},
    button: {
      position: 'absolute',
      alignSelf: 'center',
      width: scaleSize(250, 260),
      height,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: height / 2,
      backgroundColor: '#ffb60f',
      boxShadow: `0 ${scaleSize(4)}px 0 #ef8f00, 0 ${scaleSize(8)}px ${scaleSize(18)}px rgba(31, 39, 62, 0.22)`,
    },
    currentButton: {
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(4)}px 0 ${colors.cloudEdge}, 0 ${scaleSize(8)}px ${scaleSize(18)}px rgba(31, 39, 62, 0.22)`,
    },
    label: {fontSize: scaleSize(17, 20), lineHeight: scaleSize(24, 28), color: colors.white},
    currentLabel: {color: '#f29100'},
  });
}
