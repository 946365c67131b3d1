import {act} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {GLOBAL} from '#/common/Global';

/** The name of the focused screen or tab. */
export const routeName = () => GLOBAL.navigator.getCurrentRoute()?.name;
/** The names of the screens in the stack, bottom first. */
export const stack = () => GLOBAL.navigator.getRootState()?.routes.map(({name}) => name);

export const goBack = () => act(async () => GLOBAL.navigator.goBack());
/** Android's back key. */
export const pressBack = () => act(async () => device.pressBack());
