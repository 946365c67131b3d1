import React, {useContext} from 'react';
import {View} from 'react-native';
import {scaleSize_portrait as s, useDimensions} from '#/common/ScreenUtils';
import type {TabType} from '#/data/tabTypes';
import {useLeave} from '#/hooks/useLeave';
import type {TooltipProps} from '#/library/TourGuideLibrary';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {TabBarTour, TourBubble, TourButton, type TabItem} from './TabBarTour';

const stepsAt = (_: TabItem, index: number) => (index < 3 ? {tab: index + 1} : {});

const practice = {zh: '跟着课本，一节一节练', en: 'Chapter by chapter, just like at school'};
const contests = {zh: '和小伙伴比一比，\n看谁得分高', en: 'Play for points against other children'};
const road = {zh: '每天一课，拿一枚奖牌', en: 'Your path: a lesson a day, a medal for each'};
/** What a child finds behind each tab. */
const contents: Partial<Record<TabType, {zh: string; en: string}>> = {
  Home: road,
  HomeV720: road,
  Explore: {zh: '练习、讲解、动画\n和游戏都在这里', en: 'Practice, videos and games'},
  ChallengeListPage: contests,
  ChallengeFirst: contests,
  GameList: {zh: '好玩的数学游戏，\n随时来一局', en: 'Number games to play at any time'},
  Catalog: practice,
  SpecializedPractice: {zh: '口算、听算，越练越快', en: 'Quick sums that make you faster'},
};
const unknown = {zh: '点一下，\n看看里面有什么', en: 'Tap it and see what is inside'};

function NewUserTooltip(tour: TooltipProps) {
  const {width} = useDimensions();
  const {tab: tabs} = useContext(TabConfigContext);
  const tab = tabs[(tour.currentStep?.order ?? 1) - 1];
  const text = (tab && contents[tab.type]) ?? unknown;
  const [picture, marginLeft] = tour.isFirstStep
    ? [pictures.tg_v7_1, 17]
    : tour.isLastStep
      ? [pictures.tg_v7_3, 137]
      : [pictures.tg_v7_2, 71];
  return (
    <View style={{width, marginLeft: s(-11)}}>
      <TourBubble
        picture={picture}
        title={tab?.label ?? ''}
        text={byLang(text.zh, text.en)}
        room={{left: 80, top: 14, width: 138, height: 74}}
        style={{marginTop: s(7), marginLeft: s(marginLeft)}}
      />
      <TourButton tour={tour} style={{marginTop: s(30), marginBottom: s(8)}} />
    </View>
  );
}

/** Shows a new child the first three tabs. */
export function NewUserTourGuideAuxiliary() {
  const leave = useLeave();
  return <TabBarTour tooltip={NewUserTooltip} stepsAt={stepsAt} onEnd={leave} />;
}
