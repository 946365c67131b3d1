import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';

type Options = NativeStackNavigationOptions;

/** The screen below stays in sight. */
export const isClear = ({presentation = 'card'}: Options) => /transparent|contained/i.test(presentation);
export const isSeeThrough = ({presentation = 'card'}: Options) => /transparent/i.test(presentation);

const outside: Record<string, Keyframe> = {
  fade: {opacity: 0},
  slide_from_bottom: {transform: 'translateY(100%)'},
  slide_from_left: {transform: 'translateX(-100%)'},
  slide_from_right: {transform: 'translateX(100%)'},
};

/** Where a card comes from and goes to. */
function away({animation = 'default', presentation = 'card'}: Options) {
  const usual = /modal/i.test(presentation) ? 'slide_from_bottom' : 'slide_from_right';
  return outside[animation] ?? outside[usual]!;
}

/**
 * Resolves when the card has arrived. Starts from its current position, which a finger or another animation can have
 * changed.
 */
export async function moveCard(card: HTMLElement, options: Options, leaves: boolean) {
  if (options.animation === 'none' || !card.animate) return;
  const {opacity, transform} = getComputedStyle(card);
  const here = {opacity, transform};
  const motion = card.animate(leaves ? [here, away(options)] : [away(options), here], {
    duration: options.animationDuration ?? 300,
    easing: 'ease-out',
    fill: leaves ? 'forwards' : 'backwards',
  });
  await motion.finished;
}
