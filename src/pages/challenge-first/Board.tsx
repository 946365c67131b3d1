import React from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Introduction, NetErrPop, RankList} from '#/component/ChallengeViews';
import type {RankListProps} from '#/component/ChallengeViews/types';
import {useLeave} from '#/hooks/useLeave';
import {useAppSelector} from '#/state/AppStore';
import {ChallengeButton, InviteButton} from './Buttons';
import type {ChallengePage} from './useChallenge';

const BUTTON = 55;
const PADDING = 14;

type Props = Pick<RankListProps, 'onRefresh' | 'template'> & {
  page: ChallengePage;
  /** For the English tournament page: the only button floats over the list, this many design units above the bottom. */
  floatingAt?: number;
  /** Height of what covers the bottom of the page, such as the tab bar, in points. */
  covered?: number;
};

/** The portrait page below its header: the leaderboard with buttons over its bottom. Render it in the page's root. */
export function Board({page, floatingAt, covered = 0, ...list}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const isFloating = floatingAt !== undefined;
  const end = isFloating ? unit(floatingAt) : (!covered && bottom) || unit(12);
  const height = unit(BUTTON + PADDING) + end + covered;
  return (
    <>
      <RankList {...page.listProps} {...list} covered={height} showChallengeCard />
      <View style={[styles.footer, !isFloating && styles.band, {paddingBottom: end + covered}]}>
        <View style={styles.row}>
          {isChinese && (
            <View style={styles.half}>
              <InviteButton buttons={page.buttons} />
            </View>
          )}
          <View style={styles.half}>
            <ChallengeButton buttons={page.buttons} isPill={isFloating} />
          </View>
        </View>
      </View>
    </>
  );
}

export function PageOverlays({page, isLandscape}: {page: ChallengePage; isLandscape?: boolean}) {
  const {introduction, hideIntroduction, isFailed, retry} = page;
  const leave = useLeave();
  return (
    <>
      {introduction !== undefined && <Introduction {...{introduction, hideIntroduction, isLandscape}} />}
      {isFailed && <NetErrPop goBack={() => leave()} retry={() => void retry()} />}
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    footer: {
      position: 'absolute',
      right: 0,
      bottom: 0,
      left: 0,
      alignItems: 'center',
      paddingTop: unit(PADDING),
      pointerEvents: 'box-none',
    },
    band: {backgroundColor: colors.white, pointerEvents: 'auto'},
    row: {flexDirection: 'row', gap: unit(10), width: unit(310), pointerEvents: 'box-none'},
    half: {flex: 1, pointerEvents: 'box-none'},
  });
