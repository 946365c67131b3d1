import React from 'react';
import {StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {useTabBarHeight} from '#/component/BottomTabBarSub';
import {BOARD_BLUE} from '#/component/ChallengeViews/look';
import {NavHeader, noButton} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import {Strings} from '#/resource/Strings';
import {Board, PageOverlays} from './Board';
import {RecordsLink} from './RecordsLink';
import {useChallenge} from './useChallenge';
import {useRecordsDot} from './useRecordsDot';

export type Props = {challengeId: number; isTab: boolean};

/** The English design has no back button; users leave with the back key or an edge swipe. */
function Header({isTab}: Pick<Props, 'isTab'>) {
  const styles = useStyleSheet(makeStyles);
  const isDotShown = useRecordsDot();
  const link = {label: Strings.challenge_records, isDotShown};
  if (GLOBAL.shortLang === 'en') {
    const name = () => <HBase style={styles.name}>Challenge</HBase>;
    return (
      <NavHeader docFlow tintColor="black" leftIcon={name}>
        <RecordsLink {...link} color={colors.white} hasIcon={false} hasTriangle />
      </NavHeader>
    );
  }
  return (
    <NavHeader
      docFlow
      tintColor="black"
      title="挑战赛"
      bgColor="rgba(255, 255, 255, 0.8)"
      leftIcon={isTab ? noButton : undefined}
    >
      <RecordsLink {...link} color={colors.ink} hasIcon />
    </NavHeader>
  );
}

export function Portrait({challengeId, isTab}: Props) {
  const styles = useStyleSheet(makeStyles);
  const page = useChallenge({challengeId});
  const tabBar = useTabBarHeight();
  return (
    <View style={styles.page}>
      <Header isTab={isTab} />
      <Board
        page={page}
        floatingAt={GLOBAL.shortLang === 'en' ? 72 : undefined}
        covered={isTab ? tabBar : 0}
        onRefresh={page.retry}
        template="dressing_idle01_new"
      />
      <PageOverlays page={page} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: BOARD_BLUE},
    name: {position: 'absolute', left: unit(18), fontSize: unit(20), lineHeight: unit(26), color: colors.white},
  });
