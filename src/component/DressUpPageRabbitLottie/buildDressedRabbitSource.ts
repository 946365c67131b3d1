import type {AnimationObject} from 'lottie-react-native';
import {DRESS_UP} from '#/common/Constants';
import {DressUpManager} from '#/managers/DressUpManager';
import {fillJsonText} from '#/utils/JsonText';

export const SHADOW = 'shadow.png';
/** The bare foot's picture, which is empty. */
const NOTHING = 'shoe00_L.png';

/**
 * Returns the rabbit's animation with the pictures of the outfits instead of its own. Outfits without pictures are
 * ignored; of two outfits for the same part, the first one counts.
 */
export function buildDressedRabbitSource(
  rabbit: AnimationObject,
  ids: readonly number[],
  isHideShadow = false,
): AnimationObject {
  const names: Record<string, string> = isHideShadow ? {[SHADOW]: NOTHING} : {};
  for (const id of ids) {
    const outfit = DressUpManager.getInstance().getDressItem(id);
    const slots = outfit ? [DRESS_UP[outfit.type + DRESS_UP.suffix] ?? []].flat() : [];
    slots.forEach((slot, at) => {
      const picture = outfit?.img?.dress?.[at];
      if (picture) names[slot] ??= picture.local;
    });
  }
  return JSON.parse(fillJsonText(JSON.stringify(rabbit), names));
}
