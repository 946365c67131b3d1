import {platform} from '../../../common/platform';
import {gradientColor} from '#/utils/gradientColor';

type Theme = {backgroundColor: string; headerBackgroundColor: string; shadowColor: string};

/** The header's colour lies over a blur, which iOS draws paler. */
const theme = (backgroundColor: string, thin: string, dense: string, shadowColor: string): Theme => ({
  backgroundColor,
  headerBackgroundColor: platform.name === 'ios' ? dense : thin,
  shadowColor,
});

/** Of each category, in the order of the pages. */
export const COLOR: readonly Theme[] = [
  theme('#48b4ff', 'rgba(1, 169, 255, 0.3)', 'rgba(3, 105, 207, 0.8)', 'rgba(54, 120, 255, 0.8)'),
  theme('#7893fe', 'rgba(100, 133, 255, 0.3)', 'rgba(61, 62, 207, 0.8)', 'rgba(76, 85, 241, 0.8)'),
  theme('#34cdb8', 'rgba(0, 201, 202, 0.3)', 'rgba(4, 157, 136, 0.8)', 'rgba(31, 129, 177, 0.8)'),
  theme('#4F3CBB', 'rgba(27, 52, 205, 0.3)', 'rgba(31, 12, 142, 0.8)', 'rgba(58, 0, 180, 0.8)'),
];

/** Ten colours from each theme towards the next one. */
function stepsOf(part: keyof Theme) {
  const [first, second, third, last] = COLOR.map(colours => colours[part]) as [string, string, string, string];
  return [gradientColor(first, second, 10), gradientColor(second, third, 10), gradientColor(third, last, 10)] as const;
}
export const [gradient1, gradient2, gradient3] = stepsOf('backgroundColor');
export const gradients = [...gradient1, ...gradient2, ...gradient3];
export const [headerGradient1, headerGradient2, headerGradient3] = stepsOf('headerBackgroundColor');
export const headerGradients = [...headerGradient1, ...headerGradient2, ...headerGradient3];

/** Each page's own hill at its foot, and the shadow below its cards. The arena has a picture instead. */
export const PAGE_COLOURS = [
  {background: 'rgb(72,180,255)', shadow: 'rgba(58,95,200,0.38)'},
  {background: 'rgb(127,151,255)', shadow: 'rgba(78, 58, 200, 0.38)'},
  {background: 'rgb(52,205,184)', shadow: 'rgba(58,95,200,0.38)'},
];
