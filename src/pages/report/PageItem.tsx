import React, {useMemo, type ComponentType} from 'react';
import {Image, SectionList, StyleSheet, View} from 'react-native';
import {FONTS_NAME} from '#/common/Constants';
import {scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H12} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import type {StudyReportItem} from '#/data/types/reports';
import {Strings} from '#/resource/Strings';
import {images} from './images';
import {LandscapeReportItem, ReportItem} from './ReportItem';
import {groupByDay, type ReportTab} from './rules';

type Props = {pageData: ReportTab};
type Design = {
  makeStyles: typeof makePortraitStyles;
  Text: ComponentType<{style?: object; children?: string}>;
  Item: typeof ReportItem;
  rabbit: keyof typeof images;
  scrollEnabled: boolean;
};

const keyOf = ({type, create_timestamp}: StudyReportItem, index: number) => `${type} ${create_timestamp} ${index}`;

function ReportPage({pageData: {items}, design}: Props & {design: Design}) {
  const {makeStyles, Text, Item, rabbit, scrollEnabled} = design;
  const styles = useStyleSheet(makeStyles);
  const days = useMemo(() => groupByDay(items), [items]);
  if (items.length === 0) {
    return (
      <View style={styles.empty}>
        <Image source={images[rabbit].source} style={styles.rabbit} />
        <Text style={styles.emptyText}>{Strings.growing_no_any_report}</Text>
      </View>
    );
  }
  return (
    <SectionList
      sections={days}
      keyExtractor={keyOf}
      initialNumToRender={1}
      windowSize={5}
      stickySectionHeadersEnabled={false}
      showsVerticalScrollIndicator={false}
      scrollEnabled={scrollEnabled}
      contentContainerStyle={styles.list}
      renderSectionHeader={({section}) => (
        <View style={styles.day}>
          <Text style={styles.dayText}>{section.title}</Text>
        </View>
      )}
      renderItem={({item}) => <Item data={item} outStyle={styles.item} />}
    />
  );
}

const makePortraitStyles = () => {
  const s = scaleSize_portrait;
  return StyleSheet.create({
    // A list inside a list has no content container.
    list: {},
    day: {alignSelf: 'center', width: s(331), paddingTop: s(14), paddingBottom: s(8)},
    dayText: {color: '#8a91a3'},
    item: {alignSelf: 'center', marginBottom: s(10)},
    empty: {alignItems: 'center', paddingTop: s(130)},
    rabbit: {width: s(78), height: s(104)},
    emptyText: {marginTop: s(16), color: '#a0a6b5'},
  });
};

const makeLandscapeStyles: typeof makePortraitStyles = () => {
  const s = scaleSize_landscape;
  const text = {fontFamily: FONTS_NAME.fzy4jw, fontSize: s(20), lineHeight: s(28)};
  return StyleSheet.create({
    list: {paddingTop: s(12), paddingBottom: s(20)},
    day: {alignSelf: 'center', width: s(824), paddingTop: s(16), paddingBottom: s(12)},
    dayText: {...text, color: '#8a91a3'},
    item: {alignSelf: 'center', marginBottom: s(10)},
    empty: {alignItems: 'center', paddingTop: s(150)},
    rabbit: {width: s(156), height: s(172)},
    emptyText: {...text, marginTop: s(24), color: '#a0a6b5'},
  });
};

const portrait: Design = {
  makeStyles: makePortraitStyles,
  Text: H12,
  Item: ReportItem,
  rabbit: 'rabbit_reading',
  scrollEnabled: false,
};
const landscape: Design = {
  makeStyles: makeLandscapeStyles,
  Text: HBase,
  Item: LandscapeReportItem,
  rabbit: 'rabbit',
  scrollEnabled: true,
};

/** The reports of a tab, by day. In portrait the list around it does the scrolling and tracks the visible rows. */
export const PageItem = (props: Props) => <ReportPage {...props} design={portrait} />;
export const LandscapePageItem = (props: Props) => <ReportPage {...props} design={landscape} />;
