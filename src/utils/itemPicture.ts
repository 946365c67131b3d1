import type {ResourceImageRef} from '#/data/types/resources';

/** Where the packs have their pictures; the wardrobe's by its page. */
export const itemFolders = {Furniture: 'furniture_new/images/', Outfits: 'dress/images/', Badges: 'badge/images/'};

/** An item's picture as `ResourceImage` takes it; nothing for an item that has none. */
export const itemPicture = (kind: keyof typeof itemFolders, picture: ResourceImageRef | undefined) =>
  picture?.local ? {...picture, local: itemFolders[kind] + picture.local} : undefined;
