import React from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, TouchableScale} from '#/component';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {Glyph} from '#/component/Glyph';
import {NavHeader, noButton} from '#/component/NavHeader';
import {NetworkRequestWrapper} from '#/component/NetworkRequestWrapper';
import {Strings} from '#/resource/Strings';
import {PageItem} from './PageItem';
import {useReportTabs} from './useReportTabs';

const CURRENT = 'rgb(120, 110, 240)';

/** As a tab it has no back button. */
export function PortraitReport({isTab = false}: {isTab?: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const leftIcon = isTab ? noButton : undefined;
  const {tabs, current, press, networkStatus, refetch} = useReportTabs();
  const shown = tabs[current]!;
  return (
    <NetworkRequestWrapper
      networkStatus={networkStatus}
      refetch={refetch}
      navHeaderText={Strings.growing_my_report}
      leftIcon={leftIcon}
    >
      <NavHeader
        docFlow
        tintColor="black"
        bgColor={colors.white}
        title={Strings.growing_my_report}
        leftIcon={leftIcon}
      />
      <View role="tablist" style={styles.bar}>
        {tabs.map((tab, index) => {
          const isCurrent = index === current;
          const color = isCurrent ? CURRENT : colors.mute;
          return (
            <TouchableScale
              key={tab.title}
              accessibilityRole="tab"
              aria-selected={isCurrent}
              style={[styles.tab, isCurrent && styles.current]}
              onPress={() => press(index)}
            >
              <Glyph name={tab.icon} size={scaleSize_portrait(20)} color={color} />
              <H15 numberOfLines={1} style={{color}}>
                {Strings[tab.title]}
              </H15>
            </TouchableScale>
          );
        })}
      </View>
      <FlatList
        key={shown.title}
        data={[shown]}
        keyExtractor={tab => tab.title}
        showsVerticalScrollIndicator={false}
        ListFooterComponent={isTab ? BottomTabBarSub : BottomSafeSub}
        renderItem={({item}) => <PageItem pageData={item} />}
      />
    </NetworkRequestWrapper>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      paddingHorizontal: scaleSize_portrait(16),
      paddingTop: scaleSize_portrait(4),
      paddingBottom: scaleSize_portrait(12),
      gap: scaleSize_portrait(8),
      borderBottomLeftRadius: scaleSize_portrait(20),
      borderBottomRightRadius: scaleSize_portrait(20),
      backgroundColor: colors.white,
    },
    tab: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize_portrait(5),
      height: scaleSize_portrait(38),
      borderRadius: scaleSize_portrait(19),
    },
    current: {backgroundColor: 'rgba(120, 110, 240, 0.12)'},
  });
