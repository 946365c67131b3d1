import React, {useRef, useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import type {PagerViewRef} from 'react-native-pager-view';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {range} from 'es-toolkit';
import {GRADE_MAP, GRADE_MAP_EN} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {NavHeader} from '#/component/NavHeader';
import {SwipeBackPagerView} from '#/component/SwipeBackPagerView';
import type {RouteParams} from '#/data/routes';
import {useBackKey} from '#/hooks/useBackKey';
import {useCooldown} from '#/hooks/useCooldown';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {toast} from '#/managers/ToastManager';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {defaultLevel} from '#/service/levels';
import {ApolloErrorUtils} from '#/utils/ApolloErrorUtils';
import {Log} from '#/utils/LogUtils';
import {isNameTooLong} from '#/utils/nameLength';
import {findKid, gradeIndexOf} from './editedKid';
import {editKid, kidAdder} from './saveKid';
import {Garden} from './views/Garden';
import {GradeSelector} from './views/GradeSelector';
import {KindergartenDetailGradeInfo} from './views/KindergartenDetailGradeInfo';
import {NameStep} from './views/NameStep';
import {StepButton} from './views/StepButton';

const yearQuestion = {
  id: -1,
  topic: '请选择小班、中班、大班',
  title: '',
  options: ['小班', '中班', '大班'],
  question_type: 0,
  lang: 'zh-cn',
};

/** One dash a step. */
function Steps({count, step}: {count: number; step: number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={count}
      aria-valuenow={step + 1}
      style={styles.dashes}
    >
      {range(count).map(place => (
        <View key={place} style={[styles.dash, place === step && styles.currentDash]} />
      ))}
    </View>
  );
}

/** Form for a kid's name and grade. With `id` it edits that kid, otherwise it adds a new one. */
export function AddKid() {
  const id = useRoute<RouteProp<Partial<RouteParams>, 'add-kid'>>().params?.id;
  const [initialName] = useState(() => findKid(id)?.user_info.nickname ?? '');
  const [name, setName] = useState(initialName);
  const [gradeIndex, setGradeIndex] = useState(() => gradeIndexOf(id));
  const [step, setStep] = useState(0);
  const [addKid] = useState(kidAdder);
  const [isBusy, setBusy] = useState(false);
  const [isSaved, setSaved] = useState(false);
  const year = useRef<number>(undefined);
  const pager = useRef<PagerViewRef>(null);
  const {isCooldownRef, startCooldown} = useCooldown(300);
  const navigation = useNavigation();
  const styles = useStyleSheet(makeStyles);

  const isChinese = GLOBAL.shortLang === 'zh';
  const count = isChinese && gradeIndex === 0 ? 3 : 2;
  const isLast = step >= count - 1;
  const label = isLast ? Strings.login_done : Strings.next_step;

  // If another screen covers the page when the reply arrives, the page closes on its next focus.
  useWhileFocused(() => {
    if (isSaved) navigation.goBack();
  }, [isSaved, navigation]);

  function fail(error: unknown, text: string) {
    Log.w('add-kid', error);
    setBusy(false);
    toast(ApolloErrorUtils.isBadName(error) ? Strings.person_warn_tip2 : text);
  }

  async function edit(kidId: number, change: Parameters<typeof editKid>[1]) {
    try {
      if (await editKid(kidId, change)) {
        toast(Strings.roleEditSuccessful);
        setSaved(true);
      }
      setBusy(false);
    } catch (error) {
      // The messages for the server's codes are Chinese.
      const isTranslated = isChinese || !ApolloErrorUtils.getErrorCode(error);
      fail(error, isTranslated ? ApolloErrorUtils.getErrorMessage(error) : Strings.person_save_fail);
    }
  }

  async function add(change: Parameters<typeof editKid>[1]) {
    try {
      const isAdded = await addKid(change, defaultLevel(gradeIndex, year.current));
      setSaved(isAdded);
      // Stays busy until the page has closed, so that a second press doesn't send the form again.
      setBusy(isAdded);
    } catch (error) {
      fail(error, Strings.toast_network_error);
    }
  }

  /** Android reports the new page only after the movement, and the buttons can be pressed before. */
  function turnTo(page: number) {
    setStep(page);
    pager.current?.setPage(page);
  }
  const goBack = step > 0 ? () => turnTo(step - 1) : undefined;
  useBackKey(() => {
    goBack?.();
    return Boolean(goBack);
  });

  function press() {
    // The second press of a double tap would hit the next step's button, which may send the form.
    if (isCooldownRef.current) return;
    const isEdit = id !== undefined;
    AnalyticsModule.appClick({$element_name: 'add-kid', $element_content: label, $element_type: isEdit ? 1 : 0});
    if (isNameTooLong(name, initialName)) {
      toast(Strings.person_warn_tip1);
      return;
    }
    Keyboard.dismiss();
    if (!isLast) {
      startCooldown();
      turnTo(step + 1);
      return;
    }
    setBusy(true);
    const grades = isChinese ? GRADE_MAP : GRADE_MAP_EN;
    const change = {nickname: name, gradeIndex, child_grade: grades[gradeIndex]!, year: year.current};
    void (isEdit ? edit(id, change) : add(change));
  }

  return (
    <PageRoot
      style={styles.page}
      background={<Garden answer={step > 0 ? String(step) : undefined} />}
      titleBar={<NavHeader docFlow tintColor="black" title={<Steps count={count} step={step} />} goBack={goBack} />}
    >
      <SwipeBackPagerView ref={pager} scrollEnabled={false} style={styles.pager}>
        <NameStep key="name" initialName={initialName} onChange={setName} />
        <GradeSelector key="grade" id={id} setGradeIndex={setGradeIndex} />
        {isChinese && (
          <KindergartenDetailGradeInfo
            key="year"
            question={yearQuestion}
            setItemAnswer={index => (year.current = index)}
            isLandscape={false}
          />
        )}
      </SwipeBackPagerView>
      <StepButton label={label} isBusy={isBusy} disabled={step === 0 && !name} onPress={press} />
      <BottomSafeSub style={styles.foot} />
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.white},
    dashes: {flexDirection: 'row', gap: scaleSize(6)},
    dash: {
      width: scaleSize(30),
      height: scaleSize(5),
      borderRadius: scaleSize(3),
      backgroundColor: 'rgba(0, 0, 0, 0.1)',
    },
    currentDash: {backgroundColor: colors.lilac},
    pager: {flex: 1},
    foot: {minHeight: scaleSize(20)},
  });
