/*
 * Lays out the home of the explanations: a search field, the buttons to the lists and two
 * recommended formulas, in one scroll view inside the Shell. A press on a recommendation goes
 * through `explain`, whose busy state the Shell receives. The scroll position goes to the Shell as
 * `offset`, so its header can follow the scrolling without a render of this page.
 */
import React, {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import {AppSwitchManager} from '#/managers/AppSwitchManager';
import {byLang} from '#/utils';
import {Recommend, type RecommendRef} from './Recommend';
import {Shell, useHeaderHeight, useScroll} from './Shell';
import {useExplain} from './useExplain';
import {Buttons, Random, ScanButton, Search} from './views';

/** The start page for formulas that the app can explain. */
export function IntelligentExplanation() {
  const styles = useStyleSheet(makeStyles);
  const {offset, onScroll} = useScroll();
  const {isBusy, explain} = useExplain();
  const headerHeight = useHeaderHeight();
  // Lets the button in the heading ask the list for a new draw, so the page needs no state for the
  // formulas.
  const recommend = useRef<RecommendRef>(null);
  // Read once per mount, so a switch that changes while the page is open counts from the next
  // visit.
  const [canScan] = useState(
    () => AppSwitchManager.getInstance().getAppSwitch('intelligent_explanation_scanner_entrance') === 'on',
  );
  return (
    <Shell
      title={byLang('AI智能讲解', 'AI explains it')}
      button={canScan && <ScanButton />}
      offset={offset}
      isBusy={isBusy}
    >
      <Reanimated.ScrollView
        contentContainerStyle={styles.column}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        onScroll={onScroll}
      >
        <View style={{height: headerHeight + scaleSize(15, 60)}} />
        <Search />
        <View style={styles.gap} />
        <Buttons />
        <View style={styles.heading}>
          <H15 style={styles.title}>{byLang('推荐讲解', 'Try these')}</H15>
          <Random onPress={() => recommend.current?.refresh()} />
        </View>
        <Recommend ref={recommend} onPress={explain} />
      </Reanimated.ScrollView>
    </Shell>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    column: {alignSelf: 'center', width: scaleSize(341, 721), paddingBottom: scaleSize(50)},
    gap: {height: scaleSize(33, 50)},
    heading: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginTop: scaleSize(23, 98),
    },
    title: {color: colors.white},
  });
