/*
 * Lays out the upright page of the challenge and provides the header that the landscape page uses
 * as well. The board is loaded here and handed down to the list, or an error view with a retry
 * takes the list's place. The rules and a prize's introduction are opened from below but held in
 * this component's state, so they are drawn over the whole page.
 */
import React, {useState} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';
import {H14} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {clickOn, Drawn} from './parts';
import {PrizeIntroduction} from './PrizeIntroduction';
import type {Introduction} from './prizes';
import {RankList} from './RankList';
import {Rule} from './Rule';
import {useSeasonalBoard} from './useSeasonalBoard';

/** The page's header, with a button to the rules at the right. */
export function Header({showRules}: {showRules: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <NavHeader title={byLang('压岁钱大挑战', 'Coin Challenge')} tintColor="white">
      <TouchableScale style={styles.rules} sensorsdataparams={clickOn('check-rule')} onPress={showRules}>
        <H14 style={styles.white}>{byLang('活动规则', 'Rules')}</H14>
      </TouchableScale>
    </NavHeader>
  );
}

export function Portrait() {
  const styles = useStyleSheet(makeStyles);
  // An inset of 0 counts as unknown, as the fallbacks use || and not ??. The status bar's height
  // comes next, which is absent on iOS, and then 20. With an inset of 0 and a status bar of 24,
  // the spacer is 24 plus the scaled 54.
  const {top} = useInitialSafeAreaInsets();
  const {board, isLoading, hasFailed, refetch} = useSeasonalBoard();
  const [isRuleShown, setRuleShown] = useState(false);
  // Filled by the list through its setter; undefined means that no introduction is open.
  const [zometoolIntroduction, setZometoolIntroduction] = useState<Introduction>();
  return (
    <View style={styles.page}>
      <Drawn of={pictures.campaign_bg_1} style={styles.ground} />
      <View style={{height: (top || StatusBar.currentHeight || 20) + scaleSize(54)}} />
      <Header showRules={() => setRuleShown(true)} />
      {hasFailed ? (
        <ErrorView refetch={() => void refetch()} style={styles.failure} />
      ) : (
        <RankList challenge_leaderboard={board} setZometoolIntroduction={setZometoolIntroduction} />
      )}
      {zometoolIntroduction && (
        <PrizeIntroduction introduction={zometoolIntroduction} close={() => setZometoolIntroduction(undefined)} />
      )}
      {isRuleShown && <Rule closePop={() => setRuleShown(false)} />}
      {isLoading && <Loading pointerEvents="none" />}
    </View>
  );
}

/**
 * The ground is taken out of the layout, so the spacer and header start at the page's top edge and
 * not below the picture. Whatever reaches beyond the page is cut off by its hidden overflow.
 */
const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, overflow: 'hidden', backgroundColor: '#a01a22'},
    ground: {position: 'absolute', top: 0, alignSelf: 'center'},
    rules: {height: '100%', justifyContent: 'center', paddingHorizontal: scaleSize(15, 30)},
    white: {color: colors.white},
    failure: {marginTop: scaleSize(90)},
  });
