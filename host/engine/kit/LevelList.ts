/*
 * Builds the screen on which a level is chosen, from the stars won in each level. The first level
 * without a star decides everything: it is marked with the rabbit, those before it are open, and
 * those after it are locked. A long list scrolls to that level once the page is laid out. Levels
 * count from 1 for the child and for `choose`, while the array starts at 0.
 */
import {C, ln, picture, rc, shade} from '../../../content/art/kit';
import type {ByLanguage} from '../../../content/questions/types';
import {button, drawing, element} from './dom';
import {friend} from './friend';
import {leaveGlyph} from './glyphs';
import type {Host} from './Host';
import {goldStar, paleStar} from './stars';
import {texts} from './texts';
import {u} from './unit';

/** Levels side by side on a wide screen. */
const ACROSS = 6;
/** Number of levels that fit on the screen; a longer list scrolls. */
const AT_ONCE = 12;

/**
 * The rabbit stands 46 units above its button, so the scrolling list needs more padding than that
 * at the top, or its overflow would cut the rabbit off in the first row. `--across` comes from
 * `levelList` and counts only in landscape; upright screens have three columns.
 */
export const levelListStyle = `
.levels { grid-template: 'leave title .' auto 'list list list' minmax(0, 1fr) / ${u(46)} minmax(0, 1fr) ${u(46)}; }
.levels h1 {
  grid-area: title; place-self: center; margin: 0; padding: 0 ${u(16)}; border-radius: ${u(22)}; background: ${C.white};
  color: ${C.ink}; font: inherit; font-size: ${u(20)}; line-height: ${u(44)}; box-shadow: 0 ${u(4)} 0 var(--edge);
}
.levels .list {
  grid-area: list; place-self: center; display: grid; grid-template-columns: repeat(3, ${u(96)}); gap: ${u(46)} ${u(14)};
}
.level {
  --face: ${C.white}; --foot: ${C.sky}; position: relative; height: ${u(84)}; padding: 0 0 ${u(22)};
  border-radius: ${u(22)}; background: var(--face); box-shadow: 0 ${u(6)} 0 var(--foot); color: ${C.sky};
  font-size: ${u(36)}; line-height: 1; transition: transform 0.12s;
}
.level:active:enabled { transform: translateY(${u(4)}); }
.level:disabled { --face: #d8efe6; --foot: #b5dccd; }
.level.next { --face: ${C.yellow}; --foot: ${shade(C.yellow)}; color: ${C.ink}; }
.level .stars { position: absolute; inset: auto 0 ${u(7)}; display: flex; justify-content: center; }
.level .stars svg { display: block; width: ${u(24)}; height: auto; }
.level .lock svg { display: block; width: ${u(38)}; height: auto; margin: ${u(18)} auto 0; }
.level .rabbit {
  position: absolute; left: 50%; bottom: 100%; width: ${u(54)}; height: ${u(46)}; margin-left: ${u(-27)};
  overflow: hidden; pointer-events: none;
}
.level .rabbit svg {
  display: block; width: 100%; height: auto; animation: peek 1.8s ease-in-out infinite;
}
.starless .level { padding-bottom: ${u(4)}; }
.starless .level .lock svg { margin-top: 0; }
.levels .list.long {
  position: relative; place-self: stretch; justify-content: center; align-content: start; overflow: hidden auto; scrollbar-width: none;
  padding: ${u(54)} ${u(4)} ${u(40)}; touch-action: pan-y;
  mask: linear-gradient(transparent, #000 ${u(30)} calc(100% - 40 * var(--u)), transparent);
}
@keyframes peek { 50% { transform: translateY(9%); } }
@container game (orientation: landscape) {
  .levels .list { grid-template-columns: repeat(var(--across), ${u(96)}); gap: ${u(54)} ${u(16)}; padding-top: ${u(22)}; }
  .levels .list.long { padding-top: ${u(50)}; }
}
`;

const lock = picture(40, 40, [
  ln('M12 19V14Q12 6 20 6Q28 6 28 14V19', '#8fc4b0', 4.5),
  rc(7, 17, 26, 19, 6, '#8fc4b0'),
]);

/** Levels up to the first one without a star are open. */
export function levelList(
  title: ByLanguage | undefined,
  stars: number[],
  language: Host['language'],
  {choose, leave, isStarless}: {choose: (level: number) => void; leave: () => void; isStarless?: boolean},
) {
  // For stars [3, 1, 0, 0] this is 2, so levels 1 to 3 are open. It is -1 when each level has a
  // star: then all are open and none is marked.
  const next = stars.indexOf(0);
  const levels = stars.map((won, place) => {
    const number = String(place + 1);
    // A level after the first gap stays locked even if it has stars, such as the third in [3, 0,
    // 2].
    const isOpen = next < 0 || place <= next;
    const rating = element('div', 'stars', ...[1, 2, 3].map(one => drawing('', one <= won ? goldStar : paleStar)));
    const face = isOpen ? [number, ...(isStarless ? [] : [rating])] : [drawing('lock', lock)];
    if (place === next) face.push(drawing('rabbit', friend('rabbit', 'happy')));
    // The number is also the label, because a locked level shows just a drawing that is hidden
    // from screen readers.
    const made = button(place === next ? 'level next' : 'level', number, () => choose(place + 1), ...face);
    made.disabled = !isOpen;
    return made;
  });
  const list = element('div', levels.length > AT_ONCE ? 'list long' : 'list', ...levels);
  list.classList.toggle('starless', Boolean(isStarless));
  // The view is laid out only once it is on the page.
  requestAnimationFrame(() => {
    // There is no level at -1, so a list without a next level stays at its top.
    const level = levels[next];
    // Puts the level in the middle: at 600, with a height of 84 in a list of 400, it scrolls to
    // 600 - 316 / 2 = 442. The browser limits values outside the scroll range.
    if (level) list.scrollTop = level.offsetTop - (list.clientHeight - level.offsetHeight) / 2;
  });
  // Fewer than six levels get fewer columns, so a short row stays centred.
  list.style.setProperty('--across', String(Math.min(levels.length, ACROSS)));
  const stage = element(
    'main',
    'stage levels',
    button('round leave', texts.leave[language], leave, drawing('', leaveGlyph)),
    ...(title ? [element('h1', '', title[language])] : []),
    list,
  );
  return element('div', 'frame', stage);
}
