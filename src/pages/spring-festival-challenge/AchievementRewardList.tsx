import React from 'react';
import {ActivityIndicator, ScrollView, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H10, H12, H15, H17} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {AchievementStatus} from '#/data/Enumerations';
import type {CampaignRecord} from '#/data/types/challenges';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {clickOn, Drawn, OnPicture} from './parts';
import {Popup} from './popup';
import {useCampaignAction} from './useCampaignAction';

type Entry = CampaignRecord['achievement'][number];

interface Props {
  achievement?: Entry[];
  getCampaignItem: () => void;
  close: () => void;
}

/** In the order of the server's list. */
const cards = () => [
  {
    id: 'plays',
    bg_image: pictures.campaign_card_1,
    icon_not_finished: pictures.campaign_medal_1a,
    icon_finished: pictures.campaign_medal_1b,
    tips: byLang('完成5次挑战', 'Play 5 times'),
    reward: [{icon: pictures.campaign_coin, style: {}, text: byLang('金币×100', '100 coins')}],
  },
  {
    id: 'score',
    bg_image: pictures.campaign_card_2,
    icon_not_finished: pictures.campaign_medal_2a,
    icon_finished: pictures.campaign_medal_2b,
    tips: byLang('一次得到60分', 'Score 60 points in one game'),
    reward: [
      {icon: pictures.campaign_bag, style: {}, text: byLang('小背包', 'Bag')},
      {icon: pictures.campaign_shoe, style: {}, text: byLang('运动鞋', 'Trainers')},
    ],
  },
  {
    id: 'friends',
    bg_image: pictures.campaign_card_3,
    icon_not_finished: pictures.campaign_medal_3a,
    icon_finished: pictures.campaign_medal_3b,
    tips: byLang('3位好友来助力', 'Get help from 3 friends'),
    reward: [{icon: pictures.campaign_cap, style: {}, text: byLang('小红帽', 'Red cap')}],
  },
];

const BAR = 105;
/** Width of the bar's fill in design units; at least a tenth once there is any progress. */
export const fillOf = ({progress, target}: Entry) =>
  progress === 0 ? 0 : BAR * Math.min(1, Math.max(0.1, (progress ?? 0) / (target ?? 1)));

export const achievementStatus = ({status}: Entry = {}) =>
  typeof status === 'number' ? status : AchievementStatus.NotAchieved;

function labelOf(status: AchievementStatus) {
  if (status === AchievementStatus.NotAchieved) return byLang('未达成', 'Not yet');
  return status === AchievementStatus.rewarded ? byLang('已领取', 'Claimed') : byLang('领取奖励', 'Get it');
}

/** The achievements of the challenge, each with its progress and reward. */
export function AchievementRewardList({achievement = [], getCampaignItem, close}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {isClaiming, claim} = useCampaignAction(getCampaignItem);
  const getAchievementReward = (id?: number) =>
    claim({action: 'receive_achievement', id, notice: byLang('奖励领取成功', 'The reward is yours')});

  const renderRewardItem = (card: ReturnType<typeof cards>[number], index: number) => {
    const entry = achievement[index] ?? {};
    const status = achievementStatus(entry);
    const canClaim = status === AchievementStatus.achieve;
    const isReached = status !== AchievementStatus.NotAchieved;
    return (
      <OnPicture key={card.id} of={card.bg_image}>
        <Drawn of={isReached ? card.icon_finished : card.icon_not_finished} style={styles.medal} />
        <H15 style={styles.tips}>{card.tips}</H15>
        <View style={styles.track}>
          <View style={[styles.fill, {width: scaleSize(fillOf(entry))}]} />
          <H10 style={styles.progress}>{`${entry.progress ?? ''}/${entry.target ?? ''}`}</H10>
        </View>
        <View style={styles.line} />
        <View style={styles.rewards}>
          {card.reward.map(({icon, style, text}, place) => (
            <View key={text} style={[styles.reward, place === 0 && card.reward.length > 1 && styles.first]}>
              <Drawn of={icon} style={style} />
              <H12 style={styles.rewardText}>{text}</H12>
            </View>
          ))}
        </View>
        <TouchableScale
          activeScale={0.96}
          disabled={!canClaim || isClaiming}
          style={[styles.button, !canClaim && styles.closed]}
          sensorsdataparams={clickOn('get-reward', card.id)}
          onPress={() => getAchievementReward(entry.id)}
        >
          {isClaiming ? (
            <ActivityIndicator size="large" color={colors.ink} />
          ) : (
            <H17 style={styles.buttonText}>{labelOf(status)}</H17>
          )}
        </TouchableScale>
      </OnPicture>
    );
  };

  return (
    <Popup title={byLang('我的成就', 'My awards')} close={close} style={styles.popup}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={scaleSize(CARD + GAP)}
        decelerationRate="fast"
        style={styles.scroller}
        contentContainerStyle={styles.cards}
      >
        {cards().map(renderRewardItem)}
      </ScrollView>
    </Popup>
  );
}

const CARD = 275;
const GAP = 16;

const makeStyles = () =>
  StyleSheet.create({
    popup: {width: '100%', alignItems: 'center'},
    scroller: {flexGrow: 0, width: '100%', marginTop: scaleSize(12, 24)},
    cards: {
      flexGrow: 1,
      justifyContent: 'center',
      gap: scaleSize(GAP, 34),
      paddingHorizontal: isHdMode() ? 0 : scaleSize((375 - CARD) / 2),
    },
    medal: {marginTop: scaleSize(33)},
    tips: {marginTop: scaleSize(16), color: colors.ink},
    track: {
      width: scaleSize(109),
      height: scaleSize(17),
      justifyContent: 'center',
      marginTop: scaleSize(10),
      paddingHorizontal: scaleSize(2),
      borderRadius: scaleSize(9),
      backgroundColor: '#e9d9bb',
    },
    fill: {height: scaleSize(13), borderRadius: scaleSize(7), backgroundColor: colors.yellow},
    progress: {position: 'absolute', left: 0, right: 0, textAlign: 'center', color: colors.ink},
    line: {
      width: scaleSize(176),
      marginTop: scaleSize(18),
      borderTopWidth: scaleSize(2),
      borderStyle: 'dashed',
      borderColor: '#ecd3a6',
    },
    rewards: {flexDirection: 'row', alignItems: 'flex-end', marginTop: scaleSize(14)},
    reward: {alignItems: 'center', gap: scaleSize(4)},
    first: {marginRight: scaleSize(37)},
    rewardText: {color: colors.body},
    button: {
      width: scaleSize(205),
      height: scaleSize(50),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: scaleSize(20),
      borderRadius: scaleSize(25),
      backgroundColor: colors.yellow,
      boxShadow: `0 ${scaleSize(4)}px 0 ${colors.yellowEdge}`,
    },
    closed: {opacity: 0.6},
    buttonText: {color: colors.ink},
  });
