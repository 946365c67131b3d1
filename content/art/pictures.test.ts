import {Resvg} from '@resvg/resvg-js';
import {picture} from './kit';
import {appPictures, shippedPictures, startPictures} from './pictures';

it.each(Object.entries({...startPictures, ...appPictures, ...shippedPictures}))(
  '%s fills its frame',
  (_, {w, h, kids}) => {
    const {x, y, width, height} = new Resvg(picture(w, h, kids), {font: {loadSystemFonts: false}}).getBBox()!;
    const across = (Math.min(x + width, w) - Math.max(x, 0)) / w;
    const down = (Math.min(y + height, h) - Math.max(y, 0)) / h;
    expect(Math.max(across, down)).toBeGreaterThan(0.8);
  },
);
