/*
 * Renders the pictures and requires that each drawing, clipped to its frame, spans more than 80%
 * of the frame's width or height.
 */
import {Resvg} from '@resvg/resvg-js';
import {omit} from 'es-toolkit';
import {picture} from './kit';
import {appPictures, motionPictures, shippedPictures, startPictures} from './pictures';

/** Not checked: they don't fill their frames, because other views cover the rest. */
const layers = ['home_host_arm', 'strip_connection_line', 'strip_connection_line_top', 'ring_loading_rabbit'] as const;

it.each(Object.entries({...startPictures, ...omit(appPictures, layers), ...motionPictures, ...shippedPictures}))(
  '%s fills its frame',
  (_, {w, h, kids}) => {
    const {x, y, width, height} = new Resvg(picture(w, h, kids), {font: {loadSystemFonts: false}}).getBBox()!;
    // Parts outside the frame don't count: from x = -10, a width of 95 covers 85 of 100 units.
    const across = (Math.min(x + width, w) - Math.max(x, 0)) / w;
    const down = (Math.min(y + height, h) - Math.max(y, 0)) / h;
    expect(Math.max(across, down)).toBeGreaterThan(0.8);
  },
);
