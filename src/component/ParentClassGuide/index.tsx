import React, {useEffect, useState} from 'react';
import {ImageBackground, Image, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {observable} from '#/common/observable';
import {scaleSize_portrait as s, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H11, H13} from '#/component';
import {ResType} from '#/data/Enumerations';
import {TabType} from '#/data/tabTypes';
import type {TabItem} from '#/data/types/resources';
import {pictures} from '#/resource/generated';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {updateUser} from '#/state/actions/UserActions';
import {useAppSelector} from '#/state/AppStore';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';

const WIDTH = 160;

/** For a page that has a bubble of its own in the same place. */
export const isGuideShown = observable(false);

/** Whether the server offers a parent class. The first reply enables the bubble. */
function useParentClass() {
  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  const [isOffered, setOffered] = useState(false);
  useEffect(() => {
    let isCurrent = true;
    const isSameUser = DataDB.userStamp();
    async function load() {
      const {data} = await FunService.getInstance().getAppResource(ResType.my_setting);
      if (!Array.isArray(data) || !isCurrent || !isSameUser()) return;
      setOffered(data.some(item => item?.type === 'parent_class'));
      if (store.getState().user.showParentClassGuide === undefined) {
        store.dispatch(updateUser({showParentClassGuide: true}));
      }
    }
    void logFailure('The parent class', load);
    return () => {
      isCurrent = false;
    };
  }, [isRegistered]);
  return isOffered;
}

/** A bubble above the tab "Discover", to which the parent class has moved. It shows until that tab is opened. */
export function ParentClassGuide({tabs, isHidden}: {tabs: TabItem[]; isHidden?: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const isOffered = useParentClass();
  const isDue = useAppSelector(({user}) => user.showParentClassGuide);
  // The bottom banner of the home uses the same space.
  const hasBanner = useAppSelector(({user}) => Boolean(user.showingBottomBanner));
  const {width, height} = useDimensions();
  const {bottom} = useSafeAreaInsets();
  const place = tabs.findIndex(({type}) => type === TabType.Discover);
  const isShown = !isHidden && isOffered && Boolean(isDue) && !hasBanner && place >= 0;
  useEffect(() => {
    isGuideShown.set(isShown);
    return () => isGuideShown.set(false);
  }, [isShown]);
  if (!isShown) return null;

  const tabWidth = Math.min(width, height) / tabs.length;
  const right = tabWidth * (tabs.length - place - 0.5) - s(WIDTH / 2);
  return (
    <View style={[styles.place, {right, bottom: bottom + s(45)}]}>
      <ImageBackground source={pictures.parent_class_bubble.source} style={styles.bubble}>
        <Image source={pictures.parent_class_owl.source} style={styles.owl} />
        <View>
          <H13 style={styles.title}>{byLang('「家长课堂」', 'Parent class')}</H13>
          <H11 style={styles.text}>{byLang('移动到这里了！', 'has moved here!')}</H11>
        </View>
      </ImageBackground>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    place: {position: 'absolute', pointerEvents: 'none'},
    bubble: {
      width: s(WIDTH),
      height: s(53),
      flexDirection: 'row',
      alignItems: 'center',
      marginBottom: s(10),
      paddingBottom: s(9),
      paddingLeft: s(10),
    },
    owl: {width: s(34), height: s(38)},
    title: {color: colors.white},
    text: {marginTop: s(2), marginLeft: s(5), color: colors.white, opacity: 0.8},
  });
