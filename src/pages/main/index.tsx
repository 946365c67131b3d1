import React, {useCallback, useContext, useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useIsFocused} from '@react-navigation/native';
import {isHdMode} from '#/common/ScreenUtils';
import {AfterFirstFrame} from '#/component/AfterFirstFrame';
import {OfOneUser} from '#/component/OfOneUser';
import {ParentClassGuide} from '#/component/ParentClassGuide';
import {CoursePack, type CoursePackHandle} from '#/component/PackDownload';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {selectCurrentLevelId, updateSavedCocosData, updateSavedGameDataMap} from '#/state/actions/UtilActions';
import {useAppDispatch, useAppSelector} from '#/state/AppStore';
import {getViewTag} from '#/utils/getViewTag';
import {useTestCelebration} from './celebration';
import {CelluarNetworkOff} from './CelluarNetworkOff';
import {LandscapeHome} from './Landscape';
import {onLessonClicked} from './onLessonClicked';
import {PortraitTabs} from './Portrait';
import {useGreeting} from './useGreeting';
import {useHomeEntrance} from './useHomeEntrance';
import {useHomePageEnter} from './useHomePageEnter';
import {mainUtils, type OnLessonClicked} from './Utils';

/**
 * Games write their records outside the store, so the home rereads them whenever it gains focus. At the start they are
 * already there.
 */
function useSavedProgress() {
  const dispatch = useAppDispatch();
  const levelId = useAppSelector(selectCurrentLevelId);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(() => {
      dispatch(updateSavedCocosData());
      dispatch(updateSavedGameDataMap());
    });
    return () => clearTimeout(timer);
  }, [dispatch, isFocused, levelId]);
}

function noteRoot(view: View | null) {
  if (view) mainUtils.backgroundViewTag = getViewTag(view);
}

/** The main screen: the tabs on a phone, the landscape home on a learning tablet. */
export function Main() {
  useHomePageEnter();
  useHomeEntrance();
  useSavedProgress();
  useGreeting();
  useTestCelebration();
  const packs = useRef<CoursePackHandle>(null);
  const tapLesson = useCallback<OnLessonClicked>((...tap) => onLessonClicked(packs.current, ...tap), []);
  const isFocused = useIsFocused();
  const {tab} = useContext(TabConfigContext);
  return (
    <View ref={noteRoot} collapsable={false} style={styles.page}>
      {isHdMode() ? (
        <OfOneUser>
          <LandscapeHome onLessonClicked={tapLesson} />
        </OfOneUser>
      ) : (
        <PortraitTabs onLessonClicked={tapLesson} />
      )}
      <AfterFirstFrame>
        <CoursePack ref={packs} />
        {/* A guided tour points at the same tab bar. */}
        {!isHdMode() && <ParentClassGuide tabs={tab} isHidden={!isFocused} />}
        <CelluarNetworkOff />
      </AfterFirstFrame>
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1}});
