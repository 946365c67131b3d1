import React, {useCallback, useReducer, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {useFocusEffect} from '@react-navigation/native';
import {uniq} from 'es-toolkit';
import {scaleSize, scaleSize_portrait, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import {Pager, type PagerHandle} from '#/component/Pager';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import type {VideoEntry} from '#/data/types/video';
import {useRequest} from '#/hooks/useRequest';
import {FunClassManager} from '#/managers/FunClassManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {PageRoot} from '#/pages/PageRoot';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {openDialog} from '#/utils/NavigationUtils';
import {CategoryTabs} from './CategoryTabs';
import {Ground, Stage} from './Stage';
import {VideoList} from './VideoList';

const manager = () => FunClassManager.getInstance();
const countWatched = () => uniq(manager().getWatchedVideosId()).length;

/** Returns the stored list until the server's has loaded, and keeps it if the server has nothing for the grade. */
function useCategories() {
  const gradeId = useAppSelector(({user}) => user.grade_sem_id);
  const {data, networkStatus} = useRequest(async () => {
    const stored = manager().getVideoListByGrade() ?? [];
    const latest = await manager().getRemoteVideoListByGrade();
    return latest?.length ? latest : stored;
  }, [gradeId]);
  const categories = data ?? manager().getVideoListByGrade() ?? [];
  return {categories, isLoading: networkStatus === NetworkStatus.loading};
}

/** The fun-class videos of the kid's grade, a tab for each category. */
export function FunClassListPage() {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const isRegistered = useAppSelector(({user}) => Boolean(user.is_registered_user));
  const {categories, isLoading} = useCategories();
  const [, renderAgain] = useReducer((count: number) => count + 1, 0);
  // Updates the number of watched films: one started after the warning about cellular data does not call back.
  useFocusEffect(renderAgain);
  const pager = useRef<PagerHandle>(null);
  // By name: the server's list can have other categories.
  const [chosen, setChosen] = useState<string>();
  const labels = categories.map(({name}) => name);
  const selected = Math.max(0, labels.indexOf(chosen ?? ''));

  // Stable, since each card compares it.
  const onPress = useCallback((video: VideoEntry) => {
    const isGuest = !StoreManager.getInstance().getIsRegisteredUser();
    if (isGuest && UserExpGroupManager.getInstance().hasLoginWallSync()) {
      openDialog({type: 'LoginWall'});
      return;
    }
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.SOFT);
    manager().playVideo(video, 'FunClassListPage_VideoItem', renderAgain);
  }, []);

  const hasOfferedRegister = useRef(false);
  const offerRegister = () => {
    if (isRegistered || hasOfferedRegister.current) return;
    hasOfferedRegister.current = true;
    RootPopUpManager.getInstance().showVideoRegister({isLandscape: false, isRegister: true});
  };

  const content = categories.length > 0 && (
    <View style={[styles.sheet, isHd && styles.sheetHd]}>
      <CategoryTabs labels={labels} selected={selected} onChoose={index => pager.current?.setPage(index)} />
      <Pager
        key={labels.join()}
        ref={pager}
        initialPage={selected}
        style={styles.pager}
        onSelect={index => setChosen(labels[index])}
      >
        {categories.map(({name, videos}, index) => (
          <View key={`${index} ${name}`} collapsable={false} style={styles.pager}>
            <VideoList videos={videos} isRegistered={isRegistered} onPress={onPress} onEnd={offerRegister} />
          </View>
        ))}
      </Pager>
    </View>
  );
  return (
    <PageRoot
      background={<Ground />}
      titleBar={<NavHeader docFlow tintColor="white" title={byLang('数学科普', 'Maths videos')} />}
    >
      <Stage watched={countWatched()} />
      {content || (isLoading ? <Loading pointerEvents="none" /> : <ListEmptyComponent />)}
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    sheet: {
      flex: 1,
      overflow: 'hidden',
      paddingTop: scaleSize_portrait(10),
      borderTopLeftRadius: scaleSize_portrait(24),
      borderTopRightRadius: scaleSize_portrait(24),
      backgroundColor: colors.white,
    },
    sheetHd: {paddingTop: scaleSize(12), backgroundColor: 'rgba(31,39,62,0.2)'},
    pager: {flex: 1},
  });
