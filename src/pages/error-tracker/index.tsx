import React, {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {useObserved} from '#/common/observable';
import {scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {Glyph} from '#/component/Glyph';
import {MainButton} from '#/component/MainButton';
import {NavHeader} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {LevelNode} from '#/data/types/course';
import type {WrongProblem, WrongProblemCount} from '#/data/types/practice';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {PageRoot} from '#/pages/PageRoot';
import type {GlyphName} from '#/resource/glyphs';
import {Strings} from '#/resource/Strings';
import {selectCourseTree, selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {fetchCounters} from './counters';
import {DayList} from './DayList';
import {ErrorDetail} from './ErrorDetail';
import {Host} from './Host';
import {Levels} from './Levels';
import {Rule} from './Rule';
import {StarGround} from './StarGround';
import {WrongProblemList} from './WrongProblemList';

/** Problems of one test. */
const BATCH_SIZE = 5;

/** All levels of the course, lowest first, and what is left to clear in each. */
function useLevels() {
  const tree = useAppSelector(selectCourseTree);
  // Their keys are numbers, which an object holds in ascending order.
  const levels = useMemo(() => Object.values<LevelNode>(tree?.levels ?? {}), [tree]);
  const [wrongProblemsCounter, setCounters] = useState<WrongProblemCount[]>([]);
  const getWrongProblemsCounter = useCallback(async () => {
    const counters = await fetchCounters(levels.map(({level_id}) => level_id));
    if (counters) setCounters(counters);
  }, [levels]);
  useWhileFocused(() => void getWrongProblemsCounter(), [getWrongProblemsCounter]);
  return {levels, wrongProblemsCounter, getWrongProblemsCounter};
}

/** The problems of the level, from the first page again after a test. */
function useProblems(levelId: number) {
  const navigation = useNavigation();
  const [tests, setTests] = useState(0);
  const key = [levelId, tests].join();
  const [{list, ...open}, setOpen] = useState(() => ({key, list: new WrongProblemList(levelId)}));
  if (open.key !== key) setOpen({key, list: new WrongProblemList(levelId)});
  useEffect(() => void list.getWrongProblemsSequential(), [list]);

  const hasPlayed = useRef(false);
  useWhileFocused(() => {
    if (hasPlayed.current) setTests(count => count + 1);
    hasPlayed.current = false;
  }, []);
  function play() {
    // The second press of a double tap would start the game again.
    if (!navigation.isFocused()) return;
    hasPlayed.current = true;
    CocosPackageManager.getInstance().runWrongProblemTest(BATCH_SIZE, levelId);
  }
  return {...useObserved(list.state), loadMore: list.getWrongProblemsSequential, play};
}

function Sign({name, label, onPress}: {name: GlyphName; label: string; onPress(): void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale accessibilityLabel={label} activeScale={0.92} style={styles.sign} onPress={onPress}>
      <Glyph name={name} size={scaleSize(18, 22)} color={colors.white} />
    </TouchableScale>
  );
}

/** The wrong-problem book: what went wrong in the lessons, to look at and to clear. */
export function ErrorTracker() {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const kidsLevel = useAppSelector(selectCurrentLevelId);
  const [levelId, setLevelId] = useState(kidsLevel);
  const {levels, wrongProblemsCounter, getWrongProblemsCounter} = useLevels();
  const {status, sections, loadMore, play} = useProblems(levelId);
  const [opened, setOpened] = useState<'levels' | 'rule' | WrongProblem>();
  const close = () => setOpened(undefined);

  const label = levels.find(({level_id}) => level_id === levelId)?.label ?? '';
  const count = wrongProblemsCounter.find(({level_id}) => level_id === levelId)?.unsolved_problem_count;
  const title = (
    <TouchableScale style={styles.level} onPress={() => setOpened('levels')}>
      <HBase style={styles.levelText}>{`${Strings.error_tracker} ${label}`}</HBase>
      <Glyph name="down" size={scaleSize(13, 16)} color={colors.white} />
    </TouchableScale>
  );
  return (
    <PageRoot
      background={<StarGround />}
      titleBar={
        <NavHeader docFlow tintColor="white" title={title}>
          <Sign
            name="clock"
            label={Strings.home_recently_learn}
            onPress={() => GLOBAL.navigator.navigate('recently-learned')}
          />
          <Sign name="question" label={byLang('错题库说明', 'About this page')} onPress={() => setOpened('rule')} />
        </NavHeader>
      }
    >
      <View style={[styles.body, isHd && styles.bodyHd]}>
        <Host count={count} />
        <View style={[styles.sheet, isHd ? styles.sheetHd : styles.rest]}>
          <View style={styles.rest}>
            <DayList
              status={status}
              sections={sections}
              onNearEnd={() => void loadMore()}
              onRetry={() => {
                void loadMore();
                void getWrongProblemsCounter();
              }}
              onOpen={setOpened}
            />
          </View>
          <MainButton
            height={50}
            disabled={!(count ?? sections.length)}
            style={styles.button}
            label={byLang('消灭错题', 'Clear my mistakes')}
            onPress={play}
          />
          <BottomSafeSub />
        </View>
      </View>
      {opened === 'levels' && (
        <Levels
          levels={levels}
          chosen={levelId}
          counters={wrongProblemsCounter}
          onClose={close}
          onChoose={chosen => {
            setLevelId(chosen);
            close();
          }}
        />
      )}
      {opened === 'rule' && <Rule closeRule={close} />}
      {typeof opened === 'object' && <ErrorDetail errorDetail={opened} closeErrorDetail={close} />}
    </PageRoot>
  );
}

const makeStyles = () => {
  const corner = scaleSize(24, 28);
  return StyleSheet.create({
    level: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(6),
      paddingHorizontal: scaleSize(10),
      paddingVertical: scaleSize(6),
    },
    levelText: {fontSize: scaleSize(18, 22), lineHeight: scaleSize(24, 28), color: colors.white},
    sign: {
      width: scaleSize(32, 38),
      height: scaleSize(32, 38),
      alignItems: 'center',
      justifyContent: 'center',
      marginRight: scaleSize(8, 14),
      borderRadius: scaleSize(19),
      backgroundColor: 'rgba(255, 255, 255, 0.18)',
    },
    body: {flex: 1},
    bodyHd: {flexDirection: 'row', justifyContent: 'center', gap: scaleSize(30), paddingTop: scaleSize(10)},
    sheet: {
      overflow: 'hidden',
      borderTopLeftRadius: corner,
      borderTopRightRadius: corner,
      backgroundColor: colors.white,
    },
    sheetHd: {width: scaleSize(716)},
    rest: {flex: 1},
    button: {alignSelf: 'center', width: scaleSize(320, 300), marginVertical: scaleSize(10, 16)},
  });
};
