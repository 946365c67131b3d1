import {Image} from '#/component/AppImage';
import {DressUpManager} from '#/managers/DressUpManager';

/** Brings what the avatar wears into the image cache. A missing picture keeps no other back. */
export const prefetchOutfits = (dressList: readonly number[] = []) =>
  Promise.allSettled(
    dressList.map(async id => {
      const path = await DressUpManager.getInstance().getDressLocalPathById(id, 'avatar');
      if (path) await Image.prefetch(path);
    }),
  );
