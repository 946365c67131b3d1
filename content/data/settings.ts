import {TabType} from '#/data/tabTypes';
import type {TabConfig} from '#/data/types/resources';
import type {Language} from './Packs';

/** The tabs at the foot of the screen. A copy from the server carries the time as its version and replaces them. */
export const tabs: Record<Language, TabConfig> = {
  zh: {
    version: 1,
    default: TabType.Home,
    tab: [
      {type: TabType.Home, label: '首页'},
      {type: TabType.Explore, label: '拓展'},
      {type: TabType.ChallengeListPage, label: '挑战'},
      {type: TabType.Discover, label: '发现'},
      {type: TabType.MyTab, label: '我的'},
    ],
  },
  en: {
    version: 1,
    default: TabType.Home,
    tab: [
      {type: TabType.Home, label: 'Home'},
      {type: TabType.GameList, label: 'Games'},
      {type: TabType.Catalog, label: 'Practice'},
      {type: TabType.SpecializedPractice, label: 'Drills'},
      {type: TabType.MyTab, label: 'Me'},
    ],
  },
};

const replaceTab = ({tab, ...config}: TabConfig, old: TabType, item: TabConfig['tab'][number]): TabConfig => ({
  ...config,
  tab: tab.map(other => (other.type === old ? item : other)),
});
/** A later order, with a page of the newest tournament. */
export const nextTabs: Record<Language, TabConfig> = {
  zh: replaceTab(tabs.zh, TabType.ChallengeListPage, {type: TabType.ChallengeFirst, label: '挑战'}),
  en: replaceTab(tabs.en, TabType.SpecializedPractice, {type: TabType.ChallengeFirst, label: 'Challenge'}),
};

/** What the server answers; it also applies until the answer arrives. Only "on" switches a feature on. */
export const appResource = {
  app_switch: {
    http_analyze_switch: 'off',
    intelligent_explanation_scanner_entrance: 'on',
    intelligent_explanation_get_cards_entrance: 'on',
  },
  learning_plan: {},
};
