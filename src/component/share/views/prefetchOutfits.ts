import {Image} from '#/component/AppImage';
import {DressUpManager} from '#/managers/DressUpManager';

/** Loads the pictures of the avatar's outfits into the image cache. A missing picture does not affect the others. */
export const prefetchOutfits = (dressList: readonly number[] = []) =>
  Promise.allSettled(
    dressList.map(async id => {
      const path = await DressUpManager.getInstance().getDressLocalPathById(id, 'avatar');
      if (path) await Image.prefetch(path);
    }),
  );
