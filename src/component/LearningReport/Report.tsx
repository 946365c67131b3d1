/*
 * Shows the report on screen as one scrolling list with two columns of skills. The head, the back
 * arrow and the title form the list's header, so they scroll away together with the skills.
 * Closing is left to the owner through hide.
 */
import React from 'react';
import {FlatList, Image, StyleSheet, View} from 'react-native';
import {
  getBottomSafeAreaHeight,
  getStatusBarHeight,
  isHdMode,
  scaleSize_portrait_real as scale,
  useDimensions,
  useStyleSheet,
} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component/TouchableScale';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {ReportHead, TitleRow} from './ReportHead';
import type {SectionReport} from './rules';
import {Skill, SKILLS_WIDTH} from './Skill';

interface Props {
  report: SectionReport;
  /** Height of the bar that covers the end of the report, in design units. */
  footHeight: number;
  hide(): void;
}

/** In HD a column as wide as the portrait design. */
export function Report({report, footHeight, hide}: Props) {
  const styles = useStyleSheet(makeStyles);
  // A hook, so a change of the window size renders the report again with the new width.
  const window = useDimensions();
  // In points, as the head expects it, so the design width is scaled here.
  const width = isHdMode() ? scale(375) : window.width;
  const back = Images.GENERAL.BACK_ICON;
  // The share bar lies over the list and takes no space in it. Without the bottom padding, the
  // last row would stay hidden behind the bar even at the end of the scroll.
  return (
    <FlatList
      data={report.problemSets}
      numColumns={2}
      initialNumToRender={2}
      keyExtractor={({node_id}) => String(node_id)}
      renderItem={({item, index}) => <Skill set={item} index={index} />}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={[styles.content, {paddingBottom: scale(footHeight) + getBottomSafeAreaHeight()}]}
      columnWrapperStyle={styles.row}
      ListHeaderComponent={
        <View style={{width, paddingTop: getStatusBarHeight()}}>
          <ReportHead report={report} width={width} />
          <TouchableScale
            accessibilityLabel={Strings.warn_back}
            activeOpacity={0.9}
            activeScale={0.99}
            style={[styles.back, {top: getStatusBarHeight()}]}
            onPress={hide}
          >
            <Image
              source={back.source}
              tintColor={colors.white}
              style={{width: scale(back.width), height: scale(back.height)}}
            />
          </TouchableScale>
          <View style={styles.title}>
            <TitleRow text={Strings.learning_report_have_mastered} />
          </View>
        </View>
      }
    />
  );
}

/**
 * The list fills the window while its content is centred, so in HD a drag beside the column
 * scrolls too. With an odd number of skills the last one stands at the left, because space-between
 * puts a single cell at the start.
 */
const makeStyles = () =>
  StyleSheet.create({
    list: {alignSelf: 'stretch'},
    content: {alignItems: 'center'},
    row: {width: scale(SKILLS_WIDTH), justifyContent: 'space-between'},
    back: {position: 'absolute', left: 0, paddingHorizontal: scale(18), paddingVertical: scale(14)},
    title: {width: scale(SKILLS_WIDTH), alignSelf: 'center', marginTop: scale(14), marginBottom: scale(8)},
  });
