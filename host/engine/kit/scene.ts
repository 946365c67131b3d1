import {picture} from '../../../content/art/kit';
import {day, SKY} from '../../../content/art/scenes';
import {drawing, element} from './dom';

export const sceneStyle = `
.scene, .scene > *, .scene svg { position: absolute; inset: 0; width: 100%; height: 100%; }
.scene .lying { display: none; }
@container game (orientation: landscape) {
  .scene .standing { display: none; }
  .scene .lying { display: block; }
}
`;

/** Without the first thing in it, the sky. */
const land = (width: number, height: number) => day(width, height).slice(1);

/** For an upright screen and for a wide one, cut to size at the edges; the sun stays outside, since buttons lie there. */
export function scene(sky = SKY) {
  const view = element(
    'div',
    'scene',
    drawing('standing', picture(400, 760, land(400, 930), 0, 170), 'xMidYMax slice'),
    drawing('lying', picture(800, 500, land(800, 650), 0, 150), 'xMidYMax slice'),
  );
  view.style.background = sky;
  return view;
}
