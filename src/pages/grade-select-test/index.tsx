import React, {useEffect, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import type {PagerViewRef} from 'react-native-pager-view';
import {scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {NavHeader} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import {SwipeBackPagerView} from '#/component/SwipeBackPagerView';
import {toast} from '#/managers/ToastManager';
import {Garden} from '#/pages/add-kid/views/Garden';
import {StepButton} from '#/pages/add-kid/views/StepButton';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {evaluationGradeId} from '#/service/levels';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {GradeSelector} from './GradeSelector';
import {startTest} from './startTest';

/** Grade, semester and kindergarten class, in the order of the picker. */
const testGradeIds = ['11_0_0', '11_0_1', '11_0_2', '21_0_0', '31_0_0', '41_0_0', '51_0_0'];

/** Chooses the grade of the test that finds a kid's level, and starts the test. */
export function GradeSelectTest() {
  const [gradeId, setGradeId] = useState(evaluationGradeId);
  const [disabled, setDisabled] = useState(false);
  const [page, setPage] = useState(0);
  const pager = useRef<PagerViewRef>(null);
  const styles = useStyleSheet(makeStyles);
  const {height} = useDimensions();
  // The report is requested for this grade.
  useEffect(() => {
    LocalStorageHelper.levelEvaluationGradeId = gradeId;
  }, [gradeId]);

  function setGradeIndex(index: number) {
    const chosen = testGradeIds[index]!;
    AnalyticsModule.clickEvent({eventName: 'select_test_grade', eventDetail: chosen});
    setGradeId(chosen);
  }

  function start() {
    setDisabled(true);
    try {
      startTest(gradeId, () => setDisabled(false));
    } catch (error) {
      Log.e('The level evaluation does not start : ', error);
      setDisabled(false);
      toast(Strings.toast_network_error);
    }
  }

  const goBack = page > 0 ? () => pager.current?.setPage(page - 1) : undefined;
  return (
    <PageRoot
      style={styles.page}
      background={<Garden />}
      titleBar={<NavHeader docFlow tintColor="black" goBack={goBack} />}
    >
      <SwipeBackPagerView
        ref={pager}
        scrollEnabled={false}
        style={styles.pager}
        onPageSelected={({nativeEvent}) => setPage(nativeEvent.position)}
      >
        <GradeSelector id={testGradeIds.findIndex(id => id.includes(gradeId))} setGradeIndex={setGradeIndex} />
      </SwipeBackPagerView>
      <StepButton label="确定" isBusy={disabled} onPress={start} />
      <BottomSafeSub style={styles.foot} />
      {disabled && (
        <View style={[styles.loading, {top: height / 2 - scaleSize(80)}]}>
          <ActivityIndicator size="large" color="white" />
          <HBase style={styles.loadingText}>题库加载中...</HBase>
        </View>
      )}
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.white},
    pager: {flex: 1},
    foot: {minHeight: scaleSize(20)},
    loading: {
      position: 'absolute',
      alignSelf: 'center',
      width: scaleSize(120),
      height: scaleSize(80),
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingVertical: scaleSize(10),
      borderRadius: scaleSize(10),
      backgroundColor: 'rgba(0, 0, 0, 0.6)',
    },
    loadingText: {fontSize: scaleSize(16), color: colors.white},
  });
