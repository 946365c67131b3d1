import {C, picture, shade} from '../../../content/art/kit';
import {star} from '../../../content/art/parts';

const starPicture = (colour: string) => picture(60, 60, [star(30, 33, 22, shade(colour)), star(30, 30, 22, colour)]);

export const goldStar = starPicture(C.yellow);
/** For a star that can still be won: on white, and on the sky. */
export const paleStar = starPicture('#dfe6ee');
export const lightStar = starPicture('#f4faff');
