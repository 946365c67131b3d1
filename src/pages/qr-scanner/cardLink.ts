import {settings} from '../../../common/settings';

/** What the code on a question card says before the formula. */
export const CARD_LINK_PREFIX = `https://${settings.cardHost}/e/`;

/** The formula of a question card. Other codes, and cards that cannot be decoded, have none. */
export function readCard(code: string) {
  if (!code.includes(CARD_LINK_PREFIX)) return undefined;
  try {
    return decodeURIComponent(code.replace(CARD_LINK_PREFIX, ''));
  } catch {
    return undefined;
  }
}
