import type {Banner, BottomBanner, Greeting, MarketingEntry, PopupRecord} from '#/data/types/popup';

/** What the server offers a kid without being asked. */
export interface Offers {
  popups?: PopupRecord[];
  greetings?: Greeting[];
  /** Shows the encouragement once. */
  encourage?: boolean;
  banners?: Banner[];
  bottomBanners?: BottomBanner[];
  entries?: MarketingEntry[];
}

/** A topic's offers for everybody, and the sets that a tester can give to one kid, by their names on /admin. */
export type Topic = (language: 'zh' | 'en') => {common?: Offers; ready?: Record<string, Offers>};
