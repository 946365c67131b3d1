import React, {type ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, scaleSize_portrait, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';

const worlds = {
  party: {colour: '#8fd0ff', tint: 'black', upright: pictures.report_party, wide: pictures.report_party_hd},
  space: {colour: colors.night, tint: 'white', upright: pictures.report_space, wide: pictures.report_space_hd},
};

function Ground({world}: {world: keyof typeof worlds}) {
  const {width} = useDimensions();
  const {colour, upright, wide} = worlds[world];
  const sky = isHdMode() ? wide : upright;
  const hills = pictures.day_hills;
  // An upright tablet is wider than its design: without the shift, the flags would hang into the hero.
  const marginTop = isHdMode() ? 0 : 0.5 * (scaleSize_portrait(sky.width) - width);
  return (
    <View style={[styles.ground, {backgroundColor: colour}]}>
      <Image source={sky.source} style={{width, height: (width * sky.height) / sky.width, marginTop}} />
      {world === 'party' && (
        <Image
          source={hills.source}
          resizeMode="cover"
          style={[styles.foot, {width, height: isHdMode() ? 0.22 * width : scaleSize_portrait(hills.height)}]}
        />
      )}
    </View>
  );
}

interface Props {
  world: keyof typeof worlds;
  title: string;
  /** Until there is something to show. */
  isLoading: boolean;
  goBack?: () => void;
  /** Above the cards, in HD beside them. */
  hero: ReactNode;
  children: ReactNode;
}

/** The frame of the reports on lessons. In HD the hero stays while the cards scroll. */
export function ReportPage({world, title, isLoading, goBack, hero, children}: Props) {
  const sheet = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const end = {paddingBottom: bottom + scaleSize_portrait(24)};
  const content = isHdMode() ? (
    <View style={sheet.columns}>
      <View style={[sheet.column, sheet.still, end]}>{hero}</View>
      <ScrollView style={sheet.scrolling} contentContainerStyle={[sheet.column, sheet.cards, end]}>
        {children}
      </ScrollView>
    </View>
  ) : (
    <ScrollView contentContainerStyle={[sheet.column, end]}>
      {hero}
      {children}
    </ScrollView>
  );
  return (
    <PageRoot
      disableRenderByStep
      background={<Ground world={world} />}
      titleBar={<NavHeader docFlow tintColor={worlds[world].tint} title={title} goBack={goBack} />}
    >
      {isLoading ? <Loading pointerEvents="none" /> : content}
    </PageRoot>
  );
}

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, overflow: 'hidden'},
  foot: {position: 'absolute', bottom: 0},
});
const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'center'},
    columns: {flex: 1, flexDirection: 'row', justifyContent: 'center', gap: scaleSize_portrait(40)},
    still: {width: scaleSize_portrait(375), justifyContent: 'center'},
    scrolling: {flexGrow: 0, width: scaleSize_portrait(375)},
    cards: {flexGrow: 1, justifyContent: 'center'},
  });
