import React, {useEffect} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {getStatusBarHeight, scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BOARD_BLUE} from '#/component/ChallengeViews/look';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {BackButton} from '#/component/NavHeader/BackButton';
import {HBase} from '#/component/StyledText/HBase';
import {useChallengeId} from '#/pages/challenge-first';
import {Board, PageOverlays} from '#/pages/challenge-first/Board';
import {useChallenge} from '#/pages/challenge-first/useChallenge';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';

const INK = 'rgb(31, 39, 62)';

function Header() {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.header, {paddingTop: getStatusBarHeight() || StatusBar.currentHeight}]}>
      <View style={styles.row}>
        <BackButton isLandscape={false} tintColor={INK} />
        <HBase numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
          {Strings.challenge_game}
        </HBase>
      </View>
    </View>
  );
}

function Detail({challengeId}: {challengeId: number}) {
  const page = useChallenge({challengeId, isFixed: true});
  return (
    <>
      <Board page={page} template="dressing_idle01" />
      <PageOverlays page={page} />
    </>
  );
}

/** One tournament, upright in both layouts; links lead here. */
export function ChallengeDetail() {
  const styles = useStyleSheet(makeStyles);
  const challengeId = useChallengeId();
  useEffect(() => {
    const name = 'ChallengeDetail';
    AnalyticsModule.trackViewScreen(name, name, {module_name: `challenge-${challengeId}`});
  }, [challengeId]);
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="dark-content" translucent backgroundColor="transparent" />
      <Header />
      {challengeId ? (
        <Detail key={challengeId} challengeId={challengeId} />
      ) : (
        <ListEmptyComponent titleStyle={styles.empty} />
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: BOARD_BLUE},
    header: {backgroundColor: 'rgba(255, 255, 255, 0.8)'},
    row: {height: unit(44), justifyContent: 'center', paddingHorizontal: unit(80)},
    title: {fontSize: unit(17), lineHeight: unit(24), textAlign: 'center', color: INK},
    empty: {color: colors.white},
  });
