import type {N} from '../../../art/kit';
import {mat, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';

/** A mat of any tone under the whole picture. */
export const ground = (random: Random) => mat(wholePicture, random.whole(0, 4));
/** A drawing of 40 × 40 units as the picture of a card. */
export const onCard = (draw: N[]) => [thingAt(draw, 50, 50, 84)];
