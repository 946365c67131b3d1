import React, {useState} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {getStatusBarHeight, isHdMode, isNotchScreen, isPad, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {SolidButton} from '#/component/SolidButton';
import {HBase} from '#/component/StyledText/HBase';
import type {GradeAndSemester} from '#/data/types/practice';
import {changeUserInfo} from '#/flows/changeUserInfo';
import {useLeave} from '#/hooks/useLeave';
import {FunClassManager} from '#/managers/FunClassManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {RecommendManager} from '#/managers/RecommendManager';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {LeavePop} from './views/LeavePop';

type Props = {isChinese: boolean; grade_sem_id?: string};

const HEADER_RATIO = 125 / 72;

function headerPicture(isChinese: boolean) {
  const {BG, BG_IPAD, BG_EN, BG_IPAD_EN} = Images.GRADE;
  if (isChinese) return isPad || isHdMode() ? BG_IPAD : BG;
  return isPad ? BG_IPAD_EN : BG_EN;
}

/** Stops the app from changing the semester at its next start. */
const keepSemester = () => (LocalStorageHelper.hasChosenSemester = true);

/** Everything that depends on the grade reads it from the store, so that comes first. */
function changeGrade(gradeIndex: number, {grade_id}: GradeAndSemester, semester: number) {
  UserData.changeGradeSemester(gradeIndex, grade_id, semester);
  keepSemester();
  RecommendManager.getInstance().updateRecommendsWithRemoteData();
  FunClassManager.getInstance().syncRemoteVideoListByGrade();
  AnalyticsModule.set_super_properties({child_grade: grade_id});
  AnalyticsModule.change_grade(grade_id);
}

/** Changes the kid's grade and, for the practice catalogue, the semester. */
export function GradePage({isChinese, grade_sem_id}: Props) {
  const [grades] = useState(() => KnowledgeManager.getInstance().getGradesAndSemesters());
  const [stored] = useState(() => StoreManager.getInstance().getGradeIdAndSemIdx());
  const [selectGradeIndex, setSelectGradeIndex] = useState(() =>
    grades.findIndex(({grade_id}) => grade_id === stored.gradeId),
  );
  const [selectSemesterIndex, setSelectSemesterIndex] = useState(stored.semIdx);
  const [showLeavePop, setShowLeavePop] = useState(false);
  const navigation = useNavigation();
  const leave = useLeave();
  const styles = useStyleSheet(makeStyles);

  const grade = grades[selectGradeIndex];
  const semesters = grade?.semesters ?? [];
  /** The chosen place, or the last one of a grade that has fewer. */
  const semester = Math.min(selectSemesterIndex, semesters.length - 1);
  const hasSemesters = isChinese && GLOBAL.gradePageEntry === 'Catalog' && semesters.length > 1;

  function _onPressGradeItem(index: number) {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.SELECTION);
    setSelectGradeIndex(index);
  }

  function _onPressConfirm() {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    if (`${grade?.grade_id}_${semester}` !== grade_sem_id) return setShowLeavePop(true);
    if (hasSemesters) keepSemester();
    leave();
  }

  function _updateGrade() {
    // On the second press of a double tap, the page is already closing.
    if (!grade || !navigation.isFocused()) return;
    changeGrade(selectGradeIndex, grade, semester);
    leave();
    void changeUserInfo({child_grade: grade.grade_id, semester_id: String(semester)});
  }

  function _renderHeader() {
    const {source, width, height} = headerPicture(isChinese);
    const size = isHdMode()
      ? {width: scaleSize(width), height: scaleSize(height)}
      : ({width: '100%', aspectRatio: HEADER_RATIO} as const);
    return (
      <View style={size}>
        <Image source={source} style={styles.picture} />
        <H14 style={styles.tip}>{Strings.grade_tips_content}</H14>
      </View>
    );
  }

  const renderChoice = (title: string, labels: string[], selected: number, onPress: (index: number) => void) => (
    <View accessibilityRole="radiogroup" accessibilityLabel={title}>
      <HBase style={styles.title}>{title}</HBase>
      <View style={styles.grid}>
        {labels.map((label, index) => {
          const isSelected = index === selected;
          return (
            <TouchableScale
              key={label}
              accessibilityRole="radio"
              aria-checked={isSelected}
              activeOpacity={0.9}
              style={[styles.item, index % 2 === 0 && styles.left, isSelected && styles.selectedItem]}
              onPress={() => onPress(index)}
            >
              <HBase numberOfLines={1} style={isSelected ? styles.selectedLabel : styles.label}>
                {label}
              </HBase>
            </TouchableScale>
          );
        })}
      </View>
    </View>
  );
  const _renderGrades = () =>
    renderChoice(
      Strings.grade,
      grades.map(({label}) => label),
      selectGradeIndex,
      _onPressGradeItem,
    );
  const _renderSemesters = () => renderChoice(Strings.semester, semesters, selectSemesterIndex, setSelectSemesterIndex);

  const bottom = scaleSize(isNotchScreen() ? 60 : 30);
  const {BACK_ICON} = Images.GENERAL;
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
      <ScrollView contentContainerStyle={styles.content}>
        {_renderHeader()}
        <View style={styles.grades}>{_renderGrades()}</View>
        {hasSemesters && <View style={styles.semesters}>{_renderSemesters()}</View>}
        {isHdMode() && <View style={{height: scaleSize(55) + bottom}} />}
      </ScrollView>
      <TouchableScale
        accessibilityLabel={Strings.warn_back}
        activeScale={0.9}
        activeOpacity={0.8}
        style={[styles.back, {top: scaleSize(getStatusBarHeight())}]}
        onPress={() => leave()}
      >
        <Image
          source={BACK_ICON.source}
          tintColor="black"
          style={{width: scaleSize(BACK_ICON.width), height: scaleSize(BACK_ICON.height)}}
        />
      </TouchableScale>
      <View style={[styles.confirm, {bottom}, !grade && styles.resting]}>
        <SolidButton
          disabled={!grade}
          width={scaleSize(275)}
          height={scaleSize(55)}
          offetY={scaleSize(5)}
          foregroundColor="rgb(255, 211, 37)"
          backgroundColor="rgb(255, 198, 0)"
          disabledTextColor="white"
          text={Strings.login_done}
          textStyle={styles.done}
          onPress={_onPressConfirm}
        />
      </View>
      {showLeavePop && <LeavePop cancel={() => setShowLeavePop(false)} confirm={_updateGrade} />}
    </View>
  );
}

function makeStyles(s: (length: number) => number) {
  const label = {fontSize: s(15), lineHeight: s(20), color: 'rgb(80, 90, 102)'};
  return StyleSheet.create({
    page: {flex: 1, backgroundColor: colors.white},
    content: {alignItems: 'center', paddingBottom: s(120)},
    picture: {width: '100%', height: '100%'},
    tip: {position: 'absolute', left: 0, right: 0, bottom: s(16), textAlign: 'center', color: 'rgb(141, 175, 198)'},
    grades: {marginTop: s(30)},
    semesters: {marginTop: s(35)},
    title: {fontSize: s(18), lineHeight: s(22), color: 'rgb(34, 34, 34)'},
    grid: {width: s(321), flexDirection: 'row', flexWrap: 'wrap'},
    item: {
      width: s(150),
      height: s(45),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: s(15),
      borderWidth: s(2),
      borderRadius: s(23),
      borderColor: 'rgba(0, 0, 0, 0.06)',
      backgroundColor: colors.white,
    },
    left: {marginRight: s(20)},
    selectedItem: {borderWidth: 0, backgroundColor: 'rgb(102, 211, 100)'},
    label,
    selectedLabel: {...label, color: colors.white},
    back: {position: 'absolute', left: 0, height: s(51), justifyContent: 'center', paddingHorizontal: s(18)},
    confirm: {position: 'absolute', alignSelf: 'center'},
    resting: {opacity: 0.5},
    done: {fontSize: s(20), color: colors.white},
  });
}
