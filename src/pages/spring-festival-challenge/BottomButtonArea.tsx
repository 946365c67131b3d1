import React, {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isPlainObject} from 'es-toolkit';
import {CAMPAIGN} from '#/common/rules/coinChallenge';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {RedDot} from '#/component/RedDot';
import {H12} from '#/component/StyledText';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {AchievementStatus, type SeasonalChallengeStatus, SignInStatus} from '#/data/Enumerations';
import type {CampaignRecord, SeasonalLeaderboard} from '#/data/types/challenges';
import {goToRegister} from '#/flows/loginRoad';
import {useRequest} from '#/hooks/useRequest';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {AchievementRewardList} from './AchievementRewardList';
import {DailyTask, DailyTask_portrait, isHelped} from './DailyTask';
import {gameLink, type UrlParams} from './gameLink';
import {MyReward, MyReward_portrait} from './MyReward';
import {Drawn, OnPicture} from './parts';
import {isOpen, lookOf, pressOf} from './playButton';
import {prizesOf} from './prizes';
import {showNotice} from './useCampaignAction';
import {useReturnEffect} from './useSeasonalBoard';

interface Props {
  challenge_status: SeasonalChallengeStatus;
  challenge_leaderboard: SeasonalLeaderboard;
  url_params: UrlParams;
}

/** Number of letters that fit on the main button at full size. */
const LONG = 6;

/** Checks the free JSON lists. Achievements match cards by index, so an unreadable one becomes an empty entry. */
function readRecord(record: CampaignRecord): CampaignRecord {
  const {share, achievement} = record as Partial<Record<keyof CampaignRecord, unknown>>;
  const listOf = (sent: unknown) => (Array.isArray(sent) ? sent : []);
  return {
    ...record,
    share: listOf(share).filter(isPlainObject) as CampaignRecord['share'],
    achievement: listOf(achievement).map(entry => (isPlainObject(entry) ? entry : {})),
  };
}
async function loadRecord() {
  const record = (await ApolloManager.getInstance().campaignItem(CAMPAIGN))?.campaignItem;
  return record ? readRecord(record) : undefined;
}

/** The bar at the page's foot: achievements, tickets, and the button that plays or claims; with the popups of each. */
export function BottomButtonArea({challenge_status, challenge_leaderboard, url_params}: Props) {
  const isHd = isHdMode();
  const styles = useStyleSheet(makeStyles);
  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  const {data: record, refetch} = useRequest(loadRecord, []);
  const [popup, setPopup] = useState<'tasks' | 'achievements' | 'rewards'>();
  const isGameOpen = useRef(false);
  const load = () => void refetch();
  useReturnEffect(refetch);

  const state = {status: challenge_status, isRegistered, board: challenge_leaderboard, record};
  const {label, isDimmed} = lookOf(state);
  const isRunning = isOpen(state);
  const canGetTicket = isRunning && record && (record.signin === SignInStatus.notSigned || record.share.some(isHelped));
  const hasAchieved = record?.achievement.some(({status}) => status === AchievementStatus.achieve);

  function play() {
    isGameOpen.current = true;
    const link = gameLink(url_params, challenge_leaderboard, StoreManager.getInstance().getUserToken());
    const release = SoundService.getInstance().hold();
    const forget = () => {
      isGameOpen.current = false;
      release();
    };
    // The promise settles when the game is closed.
    UrlNavigationService.getInstance().handleUrl(link).then(forget, forget);
  }

  function playGameOrGetReward() {
    // The page opens a moment after the press.
    if (isGameOpen.current) return;
    const press = pressOf(state);
    if (press === 'login') goToRegister();
    if (press === 'play' || press === 'noTicket') AnalyticsModule.click('play_coin_challenge_2024');
    if (press === 'play') play();
    if (press === 'noTicket') showNotice(byLang('挑战券已用完', 'No tickets left'));
    if (press === 'claim') {
      AnalyticsModule.click('receive_coin_challenge_2024_reward');
      setPopup('rewards');
    }
    if (press === 'noRank') {
      showNotice(byLang('您没有参与该活动，无法领取奖励哦~', 'You did not take part, so there is no prize'));
    }
  }

  const Tasks = isHd ? DailyTask : DailyTask_portrait;
  const Rewards = isHd ? MyReward : MyReward_portrait;
  const close = () => setPopup(undefined);
  return (
    <>
      <View style={styles.bar}>
        <View style={styles.row}>
          <TouchableScale activeScale={0.94} style={styles.achievements} onPress={() => setPopup('achievements')}>
            <Drawn of={pictures.campaign_trophy} />
            <H12 style={styles.caption}>{byLang('成就', 'Awards')}</H12>
            {hasAchieved && <RedDot offset={[0, 14]} />}
          </TouchableScale>
          <TouchableScale activeScale={0.94} style={styles.tickets} onPress={() => setPopup('tasks')}>
            <Drawn of={pictures.campaign_ticket} />
            <H12 style={styles.caption}>
              {byLang('挑战券', 'Tickets')} {record?.ticket ?? '-'}
            </H12>
            {canGetTicket && <RedDot offset={[0, 18]} />}
          </TouchableScale>
          <TouchableScale activeScale={0.95} onPress={playGameOrGetReward}>
            <OnPicture of={pictures.campaign_btn_1} style={isDimmed && styles.dimmed}>
              <HBase numberOfLines={1} style={label.length > LONG ? [styles.play, styles.long] : styles.play}>
                {label}
              </HBase>
            </OnPicture>
          </TouchableScale>
        </View>
      </View>
      {popup === 'tasks' && <Tasks record={record} isRunning={isRunning} afterSignIn={load} close={close} />}
      {popup === 'achievements' && (
        <AchievementRewardList achievement={record?.achievement} getCampaignItem={load} close={close} />
      )}
      {popup === 'rewards' && (
        <Rewards
          prizes={prizesOf(challenge_leaderboard.user_rank?.rank)}
          reward={record?.reward}
          getCampaignItem={load}
          close={close}
        />
      )}
    </>
  );
}

const makeStyles = () => {
  // In HD the bar covers the bottom of the board's panel.
  const portrait = {left: 0, right: 0, bottom: 0, height: scaleSize(90)};
  const landscape = {right: scaleSize(40), bottom: scaleSize(24), width: scaleSize(509), height: scaleSize(75)};
  return StyleSheet.create({
    bar: {
      position: 'absolute',
      alignItems: 'center',
      backgroundColor: colors.white,
      borderRadius: scaleSize(0, 20),
      ...(isHdMode() ? landscape : portrait),
    },
    row: {flexDirection: 'row', alignItems: 'center', height: scaleSize(75), gap: scaleSize(6, 36)},
    achievements: {width: scaleSize(75), height: scaleSize(55), alignItems: 'center', justifyContent: 'flex-end'},
    tickets: {width: scaleSize(95), height: scaleSize(55), alignItems: 'center', justifyContent: 'flex-end'},
    caption: {marginTop: scaleSize(2), color: colors.ink},
    dimmed: {opacity: 0.5},
    play: {
      maxWidth: scaleSize(140),
      marginTop: scaleSize(17),
      fontSize: scaleSize(20),
      lineHeight: scaleSize(26),
      color: colors.white,
    },
    long: {fontSize: scaleSize(16)},
  });
};
