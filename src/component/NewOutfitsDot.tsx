import React, {type ComponentProps} from 'react';
import {useReadOnFocus} from '#/hooks/useReadOnFocus';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {RedDot} from './RedDot';

const hasNewOutfits = () => LocalStorageHelper.needShowDressUpdateRedDot;

/** For a button that opens the wardrobe: a dot that shows while new outfits are waiting there. */
export function NewOutfitsDot(props: ComponentProps<typeof RedDot>) {
  return useReadOnFocus(hasNewOutfits) && <RedDot {...props} />;
}
