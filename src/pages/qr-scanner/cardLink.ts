import {CARD_LINK_PREFIX} from '#/data/webPages';

/** The formula of a question card. Other codes, and cards that cannot be decoded, have none. */
export function readCard(code: string) {
  if (!code.includes(CARD_LINK_PREFIX)) return undefined;
  try {
    return decodeURIComponent(code.replace(CARD_LINK_PREFIX, ''));
  } catch {
    return undefined;
  }
}
