import {createContext, domToBlob} from 'modern-screenshot';
import {device} from './device';
import * as files from './files';

type Options = {format?: 'png' | 'jpg'; width?: number; height?: number};

/** Draws an element in its layout size, times `scale`. Jest has no canvas, so its tests replace this function. */
export const camera = {
  async draw(element: HTMLElement, scale: number, type: string) {
    const context = await createContext(element, {
      scale,
      type,
      // In ms. A phone draws only pictures that have loaded.
      timeout: 1000,
      // On the screen, the element may be outside the visible area or transformed.
      style: {position: 'static', margin: '0', transform: 'none'},
      autoDestruct: true,
    });
    // Draws the picture again, because the browser loads the font during the first drawing, which has no texts.
    context.drawImageCount = 1;
    return domToBlob(context);
  },
};

let count = 0;

/** A phone can only capture a native view: without `collapsable={false}` there may be none. */
function nativeView(view: unknown) {
  const element = view && typeof view === 'object' && 'current' in view ? view.current : view;
  if (!(element instanceof HTMLElement)) throw new Error(`findNodeHandle failed to resolve view=${String(view)}`);
  if (element.dataset.collapsable !== 'false') throw new Error('No view found with reactTag');
  return element;
}

/** All that the app shows, in the phone's own pixels. */
export const drawScreen = (type: string) => camera.draw(document.getElementById('root')!, devicePixelRatio, type);

async function keep(picture: Blob, format: string) {
  const path = `/data/cache/ReactNative-snapshot-image${count++}.${format}`;
  await files.write([[path, new Uint8Array(await picture.arrayBuffer())]]);
  return device.settings.platform === 'ios' ? path : `file://${path}`;
}
const typeOf = (format: string) => (format === 'png' ? 'image/png' : 'image/jpeg');

export const captureScreen = async ({format = 'png'}: Options = {}) => keep(await drawScreen(typeOf(format)), format);

export async function captureRef(view: unknown, {format = 'png', width}: Options = {}) {
  const element = nativeView(view);
  const isIos = device.settings.platform === 'ios';
  // The size asked for is in pixels on Android, and in points on iOS.
  const pixels = (width ?? element.offsetWidth) * (isIos || !width ? devicePixelRatio : 1);
  return keep(await camera.draw(element, pixels / element.offsetWidth, typeOf(format)), format);
}
