import React, {useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {Config} from '#/common/Config';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {ChallengeRecord} from '#/data/types/challenges';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {claimPrize} from '#/managers/ChallengeManager/prize';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {logFailure} from '#/utils/logFailure';
import {readyNavigator} from '#/utils/NavigationUtils';
import {statusOf} from './records';

/** The overlay only finds listed tournaments. Older ones open on a page that loads them. */
function showBoard(challengeId: number) {
  const challenges = ChallengeManager.getInstance();
  if (challenges.find(challengeId)) challenges.show(challengeId);
  else readyNavigator()?.navigate('challenge-rank', {challengeId});
}

/** One tournament of the kid, with the button that claims its prize. */
export function RecordRow({record}: {record: ChallengeRecord}) {
  const styles = useStyleSheet(makeStyles);
  const {id, title, image, rank = '-'} = record;
  const [isLoading, setLoading] = useState(false);
  const [isClaimed, setClaimed] = useState(false);
  const {label, isClaimable} = statusOf({...record, is_reward: record.is_reward || isClaimed});
  const name = title[StoreManager.getInstance().isChinese() ? 'zh-cn' : 'en-us'];

  async function claim() {
    setLoading(true);
    const isPaid = await logFailure('Claiming a prize', () => claimPrize(record, record.rank));
    setLoading(false);
    if (isPaid) setClaimed(true);
  }
  return (
    <TouchableScale accessibilityRole="none" style={styles.row}>
      <TouchableScale accessibilityLabel={`${name} ${Strings.challenge_leaderboard}`} onPress={() => showBoard(id)}>
        <Image source={{uri: Config.CDN_URL + image}} style={styles.picture} />
      </TouchableScale>
      <View style={styles.words}>
        <HBase numberOfLines={2} style={styles.title}>
          {name}
        </HBase>
        <HBase numberOfLines={2} ellipsizeMode="tail" style={styles.rank}>
          {`${Strings.myRank}：${rank}`}
        </HBase>
      </View>
      <TouchableScale
        accessibilityLabel={label}
        disabled={!isClaimable}
        activeScale={0.95}
        style={[styles.button, isClaimable && styles.claimable]}
        onPress={() => void claim()}
      >
        {isLoading ? <ActivityIndicator color={colors.white} /> : <HBase style={styles.label}>{label}</HBase>}
      </TouchableScale>
    </TouchableScale>
  );
}

const makeStyles = () => {
  const font = (size: number) => ({fontSize: size, lineHeight: size * 1.3});
  const buttonSize = {width: scaleSize(75, 160), height: scaleSize(32, 60), borderRadius: scaleSize(16, 30)};
  return StyleSheet.create({
    row: {
      width: scaleSize(343, 700),
      height: scaleSize(105, 160),
      flexDirection: 'row',
      alignItems: 'center',
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    picture: {
      width: scaleSize(83, 158),
      height: scaleSize(65, 120),
      marginLeft: scaleSize(15, 20),
      marginRight: scaleSize(15, 30),
      borderRadius: scaleSize(10, 20),
      backgroundColor: 'rgb(255, 156, 1)',
    },
    words: {flex: 1, gap: scaleSize(6, 10)},
    title: {...font(scaleSize(17, 24)), color: colors.ink},
    rank: font(scaleSize(12, 18)),
    button: {
      ...buttonSize,
      alignItems: 'center',
      justifyContent: 'center',
      marginLeft: scaleSize(8, 20),
      marginRight: scaleSize(15, 30),
      backgroundColor: '#d1d1d6',
    },
    claimable: {backgroundColor: '#ffc000'},
    label: {...font(scaleSize(14, 20)), color: colors.white},
  });
};
