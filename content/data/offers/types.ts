import type {Banner, BottomBanner, Greeting, MarketingEntry, PopupRecord} from '#/data/types/popup';

/** What the server puts before a kid by itself. */
export interface Offers {
  popups?: PopupRecord[];
  greetings?: Greeting[];
  /** The encouragement is due, once. */
  encourage?: boolean;
  banners?: Banner[];
  bottomBanners?: BottomBanner[];
  entries?: MarketingEntry[];
}

/** A topic's share of what everybody gets, and the sets that a tester can give to one kid, by their names on /admin. */
export type Topic = (language: 'zh' | 'en') => {common?: Offers; ready?: Record<string, Offers>};
