import type {ResourceImageRef} from '#/data/types/resources';

/** Folders of the pictures in the resource packs. */
export const itemFolders = {Furniture: 'furniture_new/images/', Outfits: 'dress/images/', Badges: 'badge/images/'};

/** An item's picture for `ResourceImage`; undefined if it has none. */
export const itemPicture = (kind: keyof typeof itemFolders, picture: ResourceImageRef | undefined) =>
  picture?.local ? {...picture, local: itemFolders[kind] + picture.local} : undefined;
