import {settings} from '../../../common/settings';
import {BannerPosition} from '#/data/DataType';
import type {MarketingEntry} from '#/data/types/popup';
import {CDN} from './cdn';
import type {Topic} from './types';

const stackLink = (step: object) => `zavazedev://stack?para=${JSON.stringify(step)}`;
const melonLink = (chapter: number) => `zavazedev://game?game_key=nim&game_chapter=${chapter}&game_level=1`;

/** The app recognises this banner by its id, and drops it a day after the article was first opened. */
const NEWBIE_ARTICLE = 1006;
const articleLink = stackLink({host: 'apppage', page: 'newbie-article'});

/** Opens the tournament that always runs. */
const tournamentLink = stackLink({host: 'apppage', page: 'ChallengeDetail', func_new_first_challenge_id: 'sum_race'});

const discoverLink = stackLink({
  host: 'apppage',
  page: 'Discover',
  source: `${CDN}h5/landing/discover/discover.html`,
  bgcolor: 'transparent',
  // A "#" would end the link's query.
  tintColor: 'white',
  title: '',
  isFullScreen: true,
});
const surveyLink = stackLink({
  host: 'apppage',
  page: 'CommonWeb',
  source: `https://${settings.surveyHost}/survey`,
  showVerify: true,
});

/** My page of tablets looks for this banner by its id. */
const HD_INVITATION = 28;
const invitationLink = stackLink({
  host: 'apppage',
  page: 'CommonWeb',
  source: `${CDN}s?c=1`,
  tintColor: 'black',
  docFlow: true,
});
const researchLink = stackLink({host: 'apppage', page: 'UserResearch'});

/**
 * In portrait it is above the bottom banner and the round button, and no wider than the page's margin and the empty end
 * of a lesson's card together; in HD beside the level bar.
 */
const gift = (id: number, content: MarketingEntry['content']): MarketingEntry => ({
  id,
  url: discoverLink,
  content,
  style: {width: 44, height: 44},
  containerStyle: {position: 'absolute', right: 0, bottom: 236},
  custom_config: {hd: {style: {width: 96, height: 96}, containerStyle: {position: 'absolute', right: 250, top: 86}}},
});

export const banners: Topic = language => {
  const image = (name: string) => `static/banners/${name}_${language}.png`;
  const banner = (id: number, name: string, url: string) => ({
    id,
    image: image(name),
    banner_type: 'link',
    url,
    position: BannerPosition.Game,
  });
  /** Without a picture, because My page shows them as rows of its own. */
  const link = (id: number, position: BannerPosition, url: string) => ({
    id,
    image: '',
    banner_type: 'link',
    url,
    position,
  });
  const melonMatch = banner(1001, 'melon_match', melonLink(1));
  const common = {
    banners: [
      melonMatch,
      // The Chinese home has a tab for tournaments.
      ...(language === 'en' ? [banner(1007, 'tournament', tournamentLink)] : []),
      banner(1002, 'discover', discoverLink),
      banner(1003, 'two_heaps', melonLink(2)),
      banner(NEWBIE_ARTICLE, 'newbie_article', articleLink),
      link(1008, BannerPosition.Questionnaire, language === 'en' ? researchLink : surveyLink),
      link(HD_INVITATION, BannerPosition.HdInvite, invitationLink),
    ],
    bottomBanners: [{id: 2001, image: image('survey'), url: surveyLink}],
    entries: [gift(3001, {type: 'LOTTIE', source: {uri: 'static/home_float/gift_bounce.zip'}})],
  };
  const pictureEntry = gift(3002, {type: 'IMAGE', source: {uri: `${CDN}static/home_float/gift.png`}});
  return {
    common,
    ready: {banners: common, 'one banner, picture entry': {banners: [melonMatch], entries: [pictureEntry]}},
  };
};
