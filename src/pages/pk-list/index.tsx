import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {NavHeader} from '#/component/NavHeader';
import {PKCards, usePKEntries} from '#/pages/challenge_list/PKCards';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';

/** All duels on a page of their own. */
export function PKListPage() {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const entries = usePKEntries();
  return (
    <PageRoot
      style={styles.page}
      background={
        <>
          <Image
            source={pictures.pk_list.source}
            style={[styles.ground, {width, height: width / 0.7710843373493976}]}
          />
          <View style={styles.stage}>
            <Image source={pictures.pk_left.source} style={styles.friend} />
            <Image source={pictures.pk_right.source} style={styles.friend} />
          </View>
        </>
      }
      titleBar={<NavHeader docFlow tintColor="white" title={Strings.challenge_PK} />}
    >
      <FocusAwareStatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {entries.length > 0 ? (
          <PKCards entries={entries} place="ExplorePagePK" />
        ) : (
          <ListEmptyComponent titleStyle={styles.empty} />
        )}
        <BottomSafeSub />
      </ScrollView>
    </PageRoot>
  );
}

const makeStyles = () => {
  const {width, height} = pictures.pk_left;
  return StyleSheet.create({
    page: {backgroundColor: colors.night},
    ground: {position: 'absolute'},
    stage: {
      position: 'absolute',
      left: 0,
      right: 0,
      bottom: scaleSize(24),
      flexDirection: 'row',
      justifyContent: 'space-evenly',
    },
    friend: {width: scaleSize(width, 1.7 * width), height: scaleSize(height, 1.7 * height)},
    content: {alignItems: 'center', paddingTop: scaleSize(20), paddingBottom: scaleSize(20)},
    empty: {color: 'rgba(255, 255, 255, 0.85)'},
  });
};
