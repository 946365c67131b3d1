import {GLOBAL} from '#/common/Global';

/** Its page is registered under this name for popups and links. */
export const openWardrobe = () => GLOBAL.navigator?.navigate('DressUp');
