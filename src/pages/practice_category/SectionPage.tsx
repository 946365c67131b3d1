import React, {useEffect, useRef, useState} from 'react';
import {FlatList, Image, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {getStatusBarHeight, isHdMode, scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H18, H22} from '#/component';
import {NavHeader} from '#/component/NavHeader';
import {TouchableScale} from '#/component/TouchableScale';
import {ProblemSetEntry} from '#/data/DataType';
import type {SectionInfo} from '#/data/types/practice';
import {useLeave} from '#/hooks/useLeave';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {openPracticeReport} from '#/managers/KnowledgeManager/openReport';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {StoreManager} from '#/managers/StoreManager';
import {toast} from '#/managers/ToastManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {openDialog} from '#/utils/NavigationUtils';
import {skillCount} from '#/utils/skillCount';
import {hasBetterAccuracy, keepSeenAccuracy} from './accuracy';
import {CardItem} from './CardItem';
import {rowLength} from './geometry';
import {LearnReportCard} from './LearnReportCard';
import {LeavePop} from './LeavePop';
import {useReportAfterGame} from './useReportAfterGame';

const FADE = {
  colors: [1, 0.7, 0.3, 0].map(opacity => `rgba(255, 255, 255, ${opacity})`),
  locations: [0, 0.5, 0.8, 1],
};

const isBehindLoginWall = () =>
  UserExpGroupManager.getInstance().hasLoginWallSync() && !StoreManager.getInstance().getIsRegisteredUser();

function Heading({section}: {section: SectionInfo}) {
  const styles = useStyleSheet(makeStyles);
  const chapter = Strings.formatString(Strings.catalog_chapter_num, section.chapter_index + 1);
  return (
    <View style={styles.heading}>
      <H18 numberOfLines={1} style={styles.chapter}>{`${chapter}: ${section.chapter_label}`}</H18>
      <H22 numberOfLines={1} style={styles.title}>
        {section.label}
      </H22>
      <H12 style={styles.count}>{skillCount(section)}</H12>
    </View>
  );
}

/** Scrolls to the next skill whenever the list is laid out, and after every render. */
function useScrollToRecent({children, recentIdx}: SectionInfo) {
  const list = useRef<FlatList<number>>(null);
  const rows = children.length;
  const scroll = () => {
    const offset = (recentIdx < 0 ? rows - 1 : recentIdx) * rowLength(rows);
    if (rows > 1) list.current?.scrollToOffset({offset, animated: true});
  };
  useEffect(scroll);
  return {ref: list, onLayout: scroll};
}

interface Props {
  section: SectionInfo;
  isFromRecommendSection?: boolean;
}

/** Each render scrolls the list, so keep state out of this component that changes while the kid scrolls. */
export function SectionPage({section, isFromRecommendSection}: Props) {
  const {node_id: sectionId, children, recentIdx} = section;
  const isComplete = recentIdx < 0;
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation();
  const leave = useLeave();
  const [hasNews, setHasNews] = useState(false);
  if (!hasNews && isComplete && hasBetterAccuracy(section)) setHasNews(true);
  const [isAsking, setAsking] = useState(false);
  const scrolling = useScrollToRecent(section);
  const awaitReport = useReportAfterGame(sectionId);

  useEffect(() => {
    GLOBAL.isFromRecommendSection = isFromRecommendSection;
  });
  useEffect(() => () => KnowledgeManager.getInstance().deleteFinishedRecommendSectionIds(), []);

  function jump2Exercise(nodeId: number) {
    // The second half of a double tap would start the game again.
    if (!navigation.isFocused()) return;
    if (isBehindLoginWall()) return openDialog({type: 'LoginWall'});
    awaitReport();
    openPracticeGame({showExercise: [nodeId]});
    GLOBAL.problemSetEntry = ProblemSetEntry.FunPractice;
  }
  function jump2LearningReportPage() {
    if (!navigation.isFocused()) return;
    if (!isComplete) return toast(Strings.toast_no_learning_report);
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    AnalyticsModule.clickEvent({eventName: 'Learning_Report_Entry', eventDetail: 'Learning_Report_Entry'});
    openPracticeReport(sectionId, 0);
    keepSeenAccuracy(section);
    setHasNews(false);
  }
  function goBack() {
    if (!isComplete && KnowledgeManager.getInstance().showLeavePracticeListPop()) setAsking(true);
    else leave();
  }

  const renderRow = ({item, index}: {item: number; index: number}) => (
    <>
      <CardItem
        node_id={item}
        dataIndex={index}
        dataLength={children.length}
        isRecent={index === recentIdx}
        recentIdx={recentIdx}
        jump2Exercise={jump2Exercise}
      />
      {index === children.length - 1 && (
        <LearnReportCard canJump2LearningReportPage={isComplete} jump2LearningReportPage={jump2LearningReportPage} />
      )}
    </>
  );
  const length = rowLength(children.length);
  return (
    <View style={styles.page}>
      <Image source={pictures.skill_corner_top.source} style={[styles.corner, styles.top]} />
      <Image source={pictures.skill_corner_foot.source} style={[styles.corner, styles.foot]} />
      <FlatList
        {...scrolling}
        data={children}
        extraData={section}
        keyExtractor={String}
        getItemLayout={(_, index) => ({length, offset: length * index, index})}
        renderItem={renderRow}
        showsVerticalScrollIndicator={false}
        ListHeaderComponent={<Heading section={section} />}
        ListFooterComponent={<View style={styles.end} />}
        contentContainerStyle={styles.list}
      />
      <NavHeader tintColor="black" height={scale(45)} linearProps={FADE} goBack={goBack}>
        {isComplete && (
          <TouchableScale
            accessibilityLabel={Strings.learn_report}
            activeOpacity={0.9}
            activeScale={0.99}
            style={styles.report}
            onPress={jump2LearningReportPage}
          >
            <Image source={pictures.skill_report.source} style={styles.reportPicture} />
            {hasNews && <View testID="news" style={styles.dot} />}
          </TouchableScale>
        )}
      </NavHeader>
      {isAsking && <LeavePop hide={() => setAsking(false)} goBack={() => leave()} />}
    </View>
  );
}

const makeStyles = () => {
  const corner = scale(isHdMode() ? 320 : 150);
  return StyleSheet.create({
    page: {flex: 1, backgroundColor: colors.white},
    corner: {position: 'absolute', width: corner, height: corner},
    top: {top: 0, left: 0},
    foot: {bottom: 0, right: 0},
    list: {alignItems: 'center', paddingTop: scale(51 + getStatusBarHeight())},
    // As wide as the portrait design, in HD too.
    heading: {width: scale(375), alignItems: 'center', marginTop: scale(13), marginBottom: scale(32)},
    chapter: {marginHorizontal: scale(20), color: colors.body},
    title: {marginTop: scale(9), marginHorizontal: scale(40), color: colors.ink},
    count: {marginTop: scale(5)},
    end: {height: scale(30)},
    report: {
      height: scale(60),
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: scale(18),
    },
    reportPicture: {width: scale(32), height: scale(32)},
    dot: {
      position: 'absolute',
      top: scale(14),
      right: scale(18),
      width: scale(8),
      height: scale(8),
      borderRadius: scale(4),
      backgroundColor: '#fd4040',
    },
  });
};
