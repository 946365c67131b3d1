// The portrait header, which shrinks as the content scrolls; in design units.
export const headerHeight = 200;
/** How much it shrinks. */
export const distance = 120;
/** Scroll distance at which its backdrop is opaque. */
export const OPACITY_MAX = 120;

/** `translationY`: how far the content is scrolled. */
export function headerLook(translationY: number) {
  'worklet';
  return {
    height: headerHeight - Math.min(translationY, distance),
    opacity: Math.min(translationY, OPACITY_MAX) / OPACITY_MAX,
  };
}
