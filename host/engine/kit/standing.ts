import {C, ln, picture, shade, sh} from '../../../content/art/kit';
import type {Clock} from './Clock';
import {drawing, element} from './dom';
import type {Host, Standing} from './Host';
import {sparks} from './sparks';
import {placeText, standingNote, texts} from './texts';
import {u} from './unit';

/** After this time without a ranking the box says so, in ms. A late ranking is still shown. */
const TIMEOUT = 8000;

const arrow = picture(30, 22, [ln('M3 11H22', C.line, 5), sh('M19 3L28 11L19 19Z', C.line, {s: C.line, w: 3})]);
const rise = picture(18, 18, [sh('M9 3L16 14H2Z', C.white, {s: C.white, w: 2})]);

export const standingStyle = `
.standing {
  display: grid; align-content: center; min-height: ${u(92)}; margin-top: ${u(12)}; padding: ${u(6)} ${u(10)};
  border-radius: ${u(18)}; background: #fff6d6;
}
.standing .places, .standing .news { display: flex; justify-content: center; align-items: center; gap: ${u(7)}; }
.standing .before { color: ${C.mute}; font-size: ${u(19)}; }
.standing .arrow svg { display: block; width: ${u(26)}; height: auto; }
.standing .now { font-size: ${u(33)}; line-height: 1.25; animation: pop 0.45s cubic-bezier(0.3, 1.7, 0.6, 1) both; }
.standing .climb {
  position: relative; display: flex; align-items: center; gap: ${u(2)}; padding: 0 ${u(8)} 0 ${u(5)};
  border-radius: ${u(11)}; background: ${C.green}; color: ${C.white}; font-size: ${u(15)}; line-height: ${u(22)};
  text-shadow: 0 1px 0 ${shade(C.green, 0.5)};
}
.standing .climb svg { display: block; width: ${u(12)}; height: auto; }
.standing p { margin: 0; font-size: ${u(15)}; }
`;

function shown(standing: Standing, language: Host['language']) {
  const {before = 0, rank} = standing;
  const isMoved = before > 0 && before !== rank;
  const climb = before - rank;
  return [
    element(
      'div',
      'places',
      ...(isMoved ? [element('span', 'before', placeText(before)[language]), drawing('arrow', arrow)] : []),
      element('span', 'now', placeText(rank)[language]),
    ),
    element(
      'div',
      'news',
      ...(climb > 0 ? [element('span', 'climb', drawing('', rise), String(climb), sparks(8, 60))] : []),
      element('p', '', standingNote(standing)[language]),
    ),
  ];
}

/** The places before and after a run, as soon as they are known. */
export function standingBox(standing: Promise<Standing>, {language, sound}: Host, clock: Clock) {
  const words = element('p', '', texts.ranking[language]);
  const box = element('div', 'standing', words);
  box.setAttribute('role', 'status');
  const isOpen = () => box.contains(words);
  clock.after(TIMEOUT, () => isOpen() && (words.textContent = texts.noRanking[language]));
  const show = async () => {
    const known = await standing;
    if (!box.isConnected) return;
    box.replaceChildren(...shown(known, language));
    if (!known.before || known.rank < known.before) sound('star');
  };
  void show();
  return box;
}
