import React, {useRef} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {FONTS_NAME} from '#/common/Constants';
import {scaleSize_landscape, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {LinearGradient} from '#/component/LinearGradient';
import {NavHeader} from '#/component/NavHeader';
import {NetworkRequestWrapper} from '#/component/NetworkRequestWrapper';
import {Pager, type PagerHandle} from '#/component/Pager';
import {HBase} from '#/component/StyledText/HBase';
import {Strings} from '#/resource/Strings';
import {images} from './images';
import {LandscapePageItem} from './PageItem';
import type {ReportTab} from './rules';
import {useReportTabs} from './useReportTabs';

const ground = ['#a79ff8', '#8f84f0'];
const CURRENT = 'rgba(120, 110, 240, 1)';
const OTHER = 'rgb(255,255,255)';

type TabBarProps = {tabs: ReportTab[]; current: number; press: (index: number) => void};

function TabBar({tabs, current, press}: TabBarProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View role="tablist" style={styles.bar}>
      <Image source={images.tab_2.source} style={styles.barGround} />
      {/* Below the titles of all tabs, since it is wider than its own. */}
      {current === 0 ? (
        <Image source={images.tab_1.source} style={styles.firstHighlight} />
      ) : (
        <Image
          source={images.tab_3.source}
          style={[styles.highlight, {left: scaleSize_landscape(154 * current - 38)}]}
        />
      )}
      {tabs.map(({title, icon}, index) => {
        const color = index === current ? CURRENT : OTHER;
        return (
          <TouchableScale
            key={title}
            accessibilityRole="tab"
            aria-selected={index === current}
            style={styles.tab}
            onPress={() => press(index)}
          >
            <Glyph name={icon} size={scaleSize_landscape(26)} color={color} />
            <HBase numberOfLines={1} style={[styles.title, {color}]}>
              {Strings[title]}
            </HBase>
            {index < tabs.length - 1 && <View style={styles.divider} />}
          </TouchableScale>
        );
      })}
    </View>
  );
}

export function LandscapeReport() {
  const styles = useStyleSheet(makeStyles);
  const {tabs, current, setCurrent, press, networkStatus, refetch} = useReportTabs();
  const pager = useRef<PagerHandle>(null);
  const {width} = useDimensions();
  const {desk} = images;
  function choose(index: number) {
    press(index);
    pager.current?.setPage(index);
  }
  return (
    <NetworkRequestWrapper networkStatus={networkStatus} refetch={refetch} navHeaderText={Strings.growing_my_report}>
      <LinearGradient colors={ground} style={styles.page}>
        <Image source={desk.source} style={[styles.desk, {width, height: (width * desk.height) / desk.width}]} />
        <View>
          <TabBar tabs={tabs} current={current} press={choose} />
          <View style={styles.panel}>
            <Pager ref={pager} initialPage={current} style={styles.pager} onSelect={setCurrent}>
              {tabs.map(tab => (
                <View key={tab.title} collapsable={false} style={styles.pager}>
                  <LandscapePageItem pageData={tab} />
                </View>
              ))}
            </Pager>
          </View>
        </View>
        <NavHeader tintColor="white" bgColor="transparent" title={Strings.growing_my_report} />
      </LinearGradient>
    </NetworkRequestWrapper>
  );
}

const makeStyles = () => {
  const s = scaleSize_landscape;
  return StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center'},
    desk: {position: 'absolute', bottom: 0},
    bar: {width: s(476), height: s(56), flexDirection: 'row'},
    barGround: {position: 'absolute', width: '100%', height: '100%'},
    firstHighlight: {position: 'absolute', left: 0, width: s(180), height: s(60)},
    highlight: {position: 'absolute', width: s(230), height: s(60)},
    tab: {
      width: s(154),
      height: s(56),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: s(8),
    },
    title: {fontFamily: FONTS_NAME.fzy4jw, fontSize: s(20), lineHeight: s(26)},
    divider: {position: 'absolute', right: 0, width: 1, height: s(10), backgroundColor: 'rgba(255, 255, 255, 0.5)'},
    panel: {
      width: s(924),
      height: s(592),
      borderRadius: s(20),
      borderTopLeftRadius: 0,
      overflow: 'hidden',
      backgroundColor: '#f1f0ff',
    },
    pager: {flex: 1},
  });
};
