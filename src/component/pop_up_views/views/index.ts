import type {ComponentType} from 'react';
import type {CommonPopUpType} from '#/data/DataType';
import type {PopupViewProps} from '#/data/types/popup';

/** Joins the type of a popup and its view: `Shipping: lazyView(() => Shipping)`. A popup without one counts as closed. */
export const popupViews: {[Type in CommonPopUpType]?: ComponentType<PopupViewProps<Type>>} = {};
