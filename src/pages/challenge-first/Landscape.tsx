import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_landscape as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {OwnRow, RankInfoPop, RewardList, ScoreList, useRankInfo} from '#/component/ChallengeViews';
import {BOARD_BLUE} from '#/component/ChallengeViews/look';
import {Glyph} from '#/component/Glyph';
import {NavHeader} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {RankEntry} from '#/data/types/challenges';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {FunService} from '#/service/FunService';
import {useAppSelector} from '#/state/AppStore';
import {serverPicture} from '#/utils/serverPicture';
import {PageOverlays} from './Board';
import {ChallengeButton, InviteButton} from './Buttons';
import {RecordsLink} from './RecordsLink';
import {useChallenge, type ChallengePage} from './useChallenge';
import {useRecordsDot} from './useRecordsDot';

type Props = {page: ChallengePage};

function Info({page: {listProps, buttons}}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const {challengeInfo, countDownStr, rewardList, showIntroduction} = listProps;
  const [best] = rewardList;
  return (
    <View style={styles.info}>
      <View style={styles.countDown}>
        {countDownStr !== '' && (
          <>
            <Glyph name="clock" size={unit(24)} color={colors.white} />
            <HBase style={styles.countDownText}>{countDownStr}</HBase>
          </>
        )}
      </View>
      <View style={styles.card}>
        <View style={styles.picture}>
          {challengeInfo.image !== '' && (
            <Image source={{uri: serverPicture(challengeInfo.image)}} resizeMode="cover" style={styles.fill} />
          )}
        </View>
        <HBase numberOfLines={1} style={styles.title}>
          {challengeInfo.title[GLOBAL.lang]}
        </HBase>
        <HBase numberOfLines={2} style={styles.description}>
          {challengeInfo.description[GLOBAL.lang]}
        </HBase>
        <View style={styles.foot}>
          {best && (
            <View style={styles.prize}>
              <HBase style={styles.prizeText}>{Strings.challenge_top_prize + best.coins}</HBase>
              <Image source={pictures.finish_coin.source} style={styles.coin} />
            </View>
          )}
          <TouchableScale hitSlop={unit(12)} style={styles.more} onPress={showIntroduction}>
            <HBase style={styles.moreText}>{`${Strings.challenge_more_info} >>`}</HBase>
          </TouchableScale>
        </View>
      </View>
      <View style={styles.buttons}>
        {isChinese && <InviteButton buttons={buttons} hasTip={buttons.isInviting && !buttons.prizeTip} />}
        <ChallengeButton buttons={buttons} />
      </View>
    </View>
  );
}

function Lists({page: {listProps}, onChoose}: Props & {onChoose: (entry: RankEntry) => void}) {
  const styles = useStyleSheet(makeStyles);
  const [tab, setTab] = useState(0);
  const {scoreList, rewardList, userRank} = listProps;
  return (
    <View style={styles.panel}>
      <View style={styles.tabs}>
        {[Strings.challenge_current_rank, Strings.challenge_prize].map((label, index) => (
          <TouchableScale
            key={label}
            accessibilityRole="tab"
            accessibilityState={{selected: tab === index}}
            style={[styles.tab, tab === index && styles.activeTab]}
            onPress={() => setTab(index)}
          >
            <HBase style={[styles.tabText, tab === index && styles.activeTabText]}>{label}</HBase>
          </TouchableScale>
        ))}
      </View>
      {tab === 0 && <OwnRow isLandscape userRank={userRank} />}
      <View style={styles.list}>
        {tab === 0 ? (
          <ScoreList isLandscape scoreList={scoreList} pressRankItem={onChoose} />
        ) : (
          <RewardList isLandscape rewardList={rewardList} userRank={userRank.rank} />
        )}
      </View>
    </View>
  );
}

export function Landscape({challengeId}: {challengeId: number}) {
  const styles = useStyleSheet(makeStyles);
  const page = useChallenge({challengeId, isRenewed: true});
  const {challengeInfo, toggleRankLike} = page.listProps;
  const {openEntry, popup} = useRankInfo({
    sendLike: userCode => FunService.getInstance().toggleRankLike(challengeInfo.id, userCode),
    toggleRankLike,
  });
  const isDotShown = useRecordsDot(true);
  return (
    <View style={styles.page}>
      <Image source={pictures.tournament_stage.source} resizeMode="cover" style={styles.ground} />
      <NavHeader docFlow tintColor="white" title="挑战赛">
        <RecordsLink label="挑战记录" color={colors.white} hasIcon isDotShown={isDotShown} />
      </NavHeader>
      <View style={styles.columns}>
        <Info page={page} />
        <Lists page={page} onChoose={openEntry} />
      </View>
      <PageOverlays isLandscape page={page} />
      <RankInfoPop isLandscape template="dressing_idle01_new" {...popup} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: BOARD_BLUE},
    fill: {width: '100%', height: '100%'},
    ground: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    columns: {
      flex: 1,
      flexDirection: 'row',
      justifyContent: 'center',
      gap: unit(30),
      paddingTop: unit(8),
      paddingHorizontal: unit(30),
      paddingBottom: unit(24),
    },

    info: {flex: 1, maxWidth: unit(480)},
    countDown: {flexDirection: 'row', alignItems: 'center', gap: unit(8), height: unit(40)},
    countDownText: {fontSize: unit(22), lineHeight: unit(30), color: colors.white},
    card: {padding: unit(16), borderRadius: unit(24), backgroundColor: colors.white},
    picture: {height: unit(225), borderRadius: unit(16), overflow: 'hidden', backgroundColor: colors.mist},
    title: {marginTop: unit(12), fontSize: unit(26), lineHeight: unit(34), color: colors.ink},
    description: {marginTop: unit(2), fontSize: unit(17), lineHeight: unit(23), color: colors.mute},
    foot: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginTop: unit(10),
    },
    prize: {flexDirection: 'row', alignItems: 'center', gap: unit(6)},
    prizeText: {fontSize: unit(18), lineHeight: unit(26), color: 'rgb(255, 106, 72)'},
    coin: {width: unit(24), height: unit(24)},
    more: {marginLeft: 'auto'},
    moreText: {fontSize: unit(17), lineHeight: unit(26), color: colors.violet},
    buttons: {flex: 1, justifyContent: 'space-evenly', paddingHorizontal: unit(40)},

    panel: {
      width: unit(534),
      paddingTop: unit(20),
      paddingHorizontal: unit(20),
      borderRadius: unit(24),
      backgroundColor: colors.white,
      overflow: 'hidden',
    },
    tabs: {flexDirection: 'row', gap: unit(14), marginBottom: unit(10)},
    tab: {
      flex: 1,
      height: unit(52),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(26),
      backgroundColor: 'rgb(240, 244, 255)',
    },
    activeTab: {backgroundColor: 'rgb(143, 120, 251)'},
    tabText: {fontSize: unit(20), lineHeight: unit(28), color: 'rgb(60, 60, 67)'},
    activeTabText: {color: colors.white},
    list: {flex: 1, marginTop: unit(8)},
  });
