import React, {useCallback, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {NavHeader} from '#/component/NavHeader';
import {Pager, type PagerHandle} from '#/component/Pager';
import {useTimeout} from '#/hooks/useTimeout';
import {PageRoot} from '#/pages/PageRoot';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {selectCourseTree, selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {EvaluationStrip} from './EvaluationStrip';
import {STAGE_GROUND} from './ground';
import {LevelPage} from './LevelPage';
import {placeOfLevel, selectLevels} from './levels';
import {LevelTabs} from './LevelTabs';
import {useEvaluation} from './useEvaluation';
import {usePreview} from './usePreview';

/** Milliseconds after which the tab follows a page at rest. */
const REST = 100;

/** A page for each level, side by side, with a strip of tabs. */
export function V8() {
  const styles = useStyleSheet(makeStyles);
  const tree = useAppSelector(selectCourseTree);
  const levels = useAppSelector(selectLevels);
  const currentId = useAppSelector(selectCurrentLevelId);
  const isPreview = usePreview();
  const evaluation = useEvaluation();

  const [first] = useState(() => placeOfLevel(levels, currentId));
  const [selected, setSelected] = useState(first);
  /** Only these have content, so that opening the page costs the same however many levels there are. */
  const [met, setMet] = useState(() => [first]);
  const meet = (...pages: number[]) =>
    setMet(before => (pages.every(page => before.includes(page)) ? before : [...before, ...pages]));
  // The neighbours come once the first page is there.
  useTimeout(() => meet(first - 1, first + 1), 0);

  const pager = useRef<PagerHandle>(null);
  const choose = useCallback((page: number) => pager.current?.setPage(page), []);

  const following = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stopFollowing = () => clearTimeout(following.current);
  useEffect(() => stopFollowing, []);
  function follow(page: number) {
    stopFollowing();
    following.current = setTimeout(() => {
      AnalyticsModule.appClick({$element_id: 'course_level_scrolled', $element_content: page});
      setSelected(page);
    }, REST);
  }

  const offer = <EvaluationStrip evaluation={evaluation} style={styles.offer} />;
  return (
    <PageRoot
      style={styles.ground}
      titleBar={
        <NavHeader docFlow tintColor="black" title={byLang('课程级别', 'Levels')}>
          {isHdMode() && offer}
        </NavHeader>
      }
    >
      <LevelTabs levels={levels} selected={selected} onChoose={choose} />
      {!isHdMode() && offer}
      {tree && (
        <Pager
          ref={pager}
          initialPage={first}
          style={styles.pager}
          onMove={stopFollowing}
          onSelect={page => meet(page - 1, page, page + 1)}
          onSettle={follow}
        >
          {levels.map((level, index) => (
            <View key={level.level_id} collapsable={false} style={styles.sheet}>
              {met.includes(index) && (
                <LevelPage
                  tree={tree}
                  level={level}
                  index={index}
                  isCurrent={level.level_id === currentId}
                  hasButton={!(isPreview && level.level_id === currentId)}
                />
              )}
            </View>
          ))}
        </Pager>
      )}
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    ground: {backgroundColor: STAGE_GROUND},
    offer: isHdMode()
      ? {marginRight: scaleSize(30), paddingVertical: scaleSize(4)}
      : {alignSelf: 'center', width: scaleSize(345), marginBottom: scaleSize(12)},
    pager: {flex: 1},
    sheet: {flex: 1},
  });
