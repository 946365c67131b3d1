import {groundPicture, type Skin} from '../../../content/art/grounds';
import {picture} from '../../../content/art/kit';
import {day, SKY} from '../../../content/art/scenes';
import {drawing, element} from './dom';

export const sceneStyle = `
.scene, .scene > *, .scene svg { position: absolute; inset: 0; width: 100%; height: 100%; }
.scene .landscape { display: none; }
@container game (orientation: landscape) {
  .scene .portrait { display: none; }
  .scene .landscape { display: block; }
}
`;

/** The daytime picture without its first element, the sky. */
const land = (width: number, height: number) => day(width, height).slice(1);

/** For an upright screen and for a wide one, cut to size at the edges; the sun stays outside, since buttons lie there. */
const meadow = () => [picture(400, 760, land(400, 930), 0, 170), picture(800, 500, land(800, 650), 0, 150)] as const;

/** With a `skin`, the scenery of that game; otherwise a meadow. */
export function scene(sky = SKY, skin?: Skin) {
  const [portrait, landscape] = skin ? [groundPicture(skin, 400, 800), groundPicture(skin, 800, 440)] : meadow();
  const view = element(
    'div',
    'scene',
    drawing('portrait', portrait, 'xMidYMax slice'),
    drawing('landscape', landscape, 'xMidYMax slice'),
  );
  view.style.background = sky;
  return view;
}
