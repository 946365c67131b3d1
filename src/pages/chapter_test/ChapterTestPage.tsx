import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {NavHeader} from '#/component/NavHeader';
import {StartButton} from '#/component/StartButton';
import {HBase} from '#/component/StyledText/HBase';
import type {ChapterTestInfo} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {useChapterLine} from './chapterLine';
import {Result} from './Result';
import {Stage} from './Stage';
import {startTest} from './startTest';

type Props = {test: ChapterTestInfo; isFinishTest: boolean};

/** Where the floor begins in the upright picture, in design units. */
const FLOOR = 352;

/** Upright, the floor begins where the friends stand. A tablet's picture grows more than they do, so it moves up. */
function Ground() {
  const {width, height} = useDimensions();
  if (isHdMode())
    return (
      <Image
        source={pictures.chapter_test_hd.source}
        resizeMode="cover"
        style={{position: 'absolute', width, height}}
      />
    );
  const {source, width: w, height: h} = pictures.chapter_test;
  const scale = width / w;
  const top = scaleSize(FLOOR) - FLOOR * scale;
  return <Image source={source} style={{position: 'absolute', top, width, height: h * scale}} />;
}

function openReport({ps_id, node_id}: ChapterTestInfo) {
  AnalyticsModule.click('ShowChapterTestReport');
  readyNavigator()?.navigate('chapter-test-report', {
    psId: ps_id,
    nodeId: node_id,
    knowledgeVersion: String(KnowledgeManager.getInstance().getKnowledgeVersion()),
    needBackToChapterList: false,
  });
}

/** Offers the test of a chapter, or with `isFinishTest` shows its best result. */
export function ChapterTestPage({test, isFinishTest}: Props) {
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation();
  const {bottom} = useSafeAreaInsets();
  const line = useChapterLine(test.node_id);
  return (
    <View style={styles.page}>
      <Ground />
      <NavHeader docFlow tintColor="black">
        {test.finish_chapter_test && Boolean(test.score) && (
          <TouchableScale
            activeScale={0.94}
            style={styles.report}
            onPress={() => navigation.isFocused() && openReport(test)}
          >
            <Glyph name="chart" size={scaleSize(17, 24)} color={colors.violet} />
            <HBase style={styles.reportText}>{byLang('报告', 'Report')}</HBase>
          </TouchableScale>
        )}
      </NavHeader>
      <View style={styles.content}>
        <View style={styles.scene}>
          {line !== '' && (
            <View style={styles.chapter}>
              <HBase numberOfLines={1} style={styles.chapterText}>
                {line}
              </HBase>
            </View>
          )}
          <Stage test={test} />
        </View>
        <View style={[styles.card, {marginBottom: bottom + scaleSize(16)}]}>
          {isFinishTest ? (
            <Result test={test} />
          ) : (
            <>
              <HBase accessibilityRole="header" style={styles.title}>
                {Strings.chapter_test_begin_title}
              </HBase>
              <HBase style={styles.subtitle}>{Strings.chapter_test_begin_subtitle}</HBase>
            </>
          )}
          <StartButton
            width={scaleSize(240, 340)}
            text={Strings.review_start}
            // The second press of a double tap would start the game again.
            onPress={() => navigation.isFocused() && startTest({type: 'chapter', chapterTestId: test.node_id})}
          />
        </View>
      </View>
    </View>
  );
}

const makeStyles = () => {
  const isHd = isHdMode();
  return StyleSheet.create({
    page: {flex: 1, overflow: 'hidden', backgroundColor: '#f4c892'},
    report: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(5, 7),
      marginRight: scaleSize(16, 28),
      paddingHorizontal: scaleSize(12, 18),
      height: scaleSize(32, 46),
      borderRadius: scaleSize(16, 23),
      backgroundColor: colors.white,
    },
    reportText: {fontSize: scaleSize(14, 20), lineHeight: scaleSize(18, 26), color: colors.violet},
    content: {
      flex: 1,
      flexDirection: isHd ? 'row' : 'column',
      alignItems: 'center',
      justifyContent: isHd ? 'center' : 'space-between',
      gap: isHd ? scaleSize(70) : 0,
    },
    scene: {alignItems: 'center'},
    chapter: {
      maxWidth: scaleSize(320, 440),
      paddingHorizontal: scaleSize(16, 22),
      paddingVertical: scaleSize(5, 7),
      borderRadius: scaleSize(20, 28),
      backgroundColor: colors.violet,
    },
    chapterText: {fontSize: scaleSize(15, 21), lineHeight: scaleSize(22, 30), color: colors.white},
    card: {
      width: scaleSize(319, 440),
      alignItems: 'center',
      paddingTop: scaleSize(20, 30),
      paddingBottom: scaleSize(20, 32),
      borderRadius: scaleSize(24, 32),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(5)}px 0 rgba(31, 39, 62, 0.12)`,
    },
    title: {fontSize: scaleSize(22, 32), lineHeight: scaleSize(30, 44), color: colors.ink},
    subtitle: {
      marginTop: scaleSize(4),
      marginBottom: scaleSize(18, 28),
      paddingHorizontal: scaleSize(16),
      fontSize: scaleSize(15, 21),
      lineHeight: scaleSize(21, 30),
      textAlign: 'center',
      color: colors.mute,
    },
  });
};
