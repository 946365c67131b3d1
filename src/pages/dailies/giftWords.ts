/*
 * Turns a gift into its description and into the label, icon and target page of a button. The
 * gift's type selects the case, and the month's config matters only for badges, whose text
 * contains its title.
 */
import {PageType} from '#/data/Enumerations';
import type {GiftEntry, MonthConfig} from '#/data/types/dailies';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {monthName} from './month';

type Place = {dressPageType: PageType; productType: number};
type Words = {
  /** Description of the gift. */
  text: string;
  /** Label and icon of the button that leads to where it is used. */
  go: string;
  icon: typeof pictures.dailies_dress;
  /** Page of the wardrobe; without one, the kid's badges. */
  place?: Place;
};

export function wordsOf({giftType, giftPart, giftCount, year, month}: GiftEntry, config?: MonthConfig): Words {
  // Shared by coins and by types without a case of their own: both lead to the furniture page.
  const room = {
    go: byLang('去Pipo家园', 'Go to Pipo’s home'),
    icon: pictures.dailies_furniture,
    place: {dressPageType: PageType.Furniture, productType: 1},
  };
  switch (giftType) {
    case 'dress':
      return {
        text: byLang('Pipo装扮', 'An outfit for Pipo'),
        go: byLang('去Pipo装扮', 'Dress up Pipo'),
        icon: pictures.dailies_dress,
        place: {dressPageType: PageType.Outfits, productType: giftPart},
      };
    case 'furniture':
      // The gift's part selects the product type within the page, as it does for outfits.
      return {
        text: byLang('Pipo家具', 'Furniture for Pipo'),
        go: byLang('去Pipo家具', 'See the furniture'),
        icon: pictures.dailies_furniture,
        place: {dressPageType: PageType.Furniture, productType: giftPart},
      };
    case 'coin':
      return {...room, text: byLang(`${giftCount}Korin金币`, `${giftCount} Korin coins`)};
    case 'badge': {
      // Without a config the title stays empty. Gift months count from 1 but those of Date from 0,
      // so month 3 becomes new Date(year, 2), which is March.
      const title = config?.title ?? '';
      return {
        text: byLang(`${month}月勋章-${title}`, `${monthName(new Date(year, month - 1))} badge: ${title}`),
        go: byLang('去查看勋章', 'See my badges'),
        icon: pictures.dailies_badge,
      };
    }
    default:
      return {...room, text: ''};
  }
}
