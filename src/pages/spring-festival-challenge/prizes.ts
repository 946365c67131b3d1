import {settings} from '../../../common/settings';
import {isWon, prizeBrackets} from '#/common/rules/coinChallenge';
import type {RewardInfoType} from '#/data/Enumerations';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

export type PagePicture = (typeof pictures)['rabbit'];

/** A prize's large picture, which opens over the page. */
export interface Introduction {
  url: PagePicture;
  name: string;
}

export interface WonPrize {
  image: PagePicture;
  name: string;
  type: RewardInfoType;
}

/** The prizes by final place, in the order of `prizeBrackets`. */
export const RewardList = () => [
  {image: pictures.campaign_reward_1, text: byLang('第1名奖励', '1st place'), name: 'Zometool\nCreator3'},
  {image: pictures.campaign_reward_2, text: byLang('2-3名奖励', 'Places 2-3'), name: 'Zometool\nCreator1'},
  {
    image: pictures.campaign_reward_3,
    text: byLang('4-10名奖励', 'Places 4-10'),
    name: byLang('Zometool\n泡泡装', 'Zometool\nBubbles'),
  },
  {
    image: pictures.campaign_reward_5,
    text: byLang('1~5000名奖励', 'Places 1-5000'),
    name: byLang('新春眼镜', 'Festive glasses'),
  },
  {
    image: pictures.campaign_reward_6,
    text: byLang('参与奖', 'For everybody'),
    name: byLang('新春衣服', 'Festive coat'),
  },
];

/** The name for a small card with one line; its picture already shows the kind of prize. */
export const shortName = (name: string) => name.replace('Zometool\n', '');

/** The prizes of a rank. The first one wins three. */
export const prizesOf = (rank?: number | null): WonPrize[] =>
  RewardList().flatMap(({image, name}, i) => {
    const bracket = prizeBrackets[i]!;
    return isWon(bracket, rank) ? [{image, name, type: bracket.type}] : [];
  });

const firstPrizeLink = () =>
  `zavazedev://stack?para=${JSON.stringify({
    host: 'apppage',
    page: 'CommonWeb',
    source: `${settings.cdn.default}h5/landing/spring-festival-challenge/spring-festival-challenge/first-prize.html`,
    isFullScreen: true,
    bgcolor: 'transparent',
  })}`;

/** The prizes as the page presents them. A text in `detail` is a link, anything else a picture. */
export const prizeCards = () => {
  const details: (string | PagePicture | undefined)[] = [
    firstPrizeLink(),
    byLang(pictures.campaign_creator1_zh, pictures.campaign_creator1_en),
    byLang(pictures.campaign_supplement_zh, pictures.campaign_supplement_en),
  ];
  return RewardList().map(({image, text, name}, i) => ({image, introduce: text, name, detail: details[i]}));
};
