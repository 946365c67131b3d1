import {friends} from '../../content/art/cast';
import {C, picture, shade} from '../../content/art/kit';
import {star} from '../../content/art/parts';
import type {Clock} from './Clock';
import {button, drawing, element} from './dom';
import {leaveGlyph} from './glyphs';
import type {Host, Result} from './Host';
import {sparks} from './sparks';
import {summary, texts, verdicts} from './texts';
import {friend} from './friend';
import {u} from './unit';

const solid = (colour: string) =>
  `background: ${colour}; box-shadow: 0 ${u(5)} 0 ${shade(colour)}, inset 0 ${u(3)} 0 -1px #ffffff59;`;

export const sheetsStyle = `
.sheet {
  position: absolute; inset: 0; display: grid; place-items: center; overflow: hidden; background: #2f6db38c;
  animation: appear 0.25s both;
}
.sheet .rays {
  position: absolute; left: 50%; top: 50%; width: 200vmax; height: 200vmax; margin: -100vmax;
  background: repeating-conic-gradient(#ffffff30 0 12deg, transparent 0 24deg);
  mask: radial-gradient(#000 10%, transparent 45%); animation: turn 60s linear infinite;
}
.sheet .popup { position: relative; width: ${u(304)}; animation: arrive 0.45s cubic-bezier(0.3, 1.5, 0.6, 1) both; }
.sheet .crowd { display: flex; justify-content: center; height: ${u(88)}; }
.sheet .friend { flex: none; width: ${u(116)}; margin: 0 ${u(-12)}; }
.sheet .friend.guest { width: ${u(96)}; padding-top: ${u(16)}; }
.sheet .friend svg { display: block; width: 100%; height: auto; }
.sheet .panel {
  position: relative; padding: ${u(20)} ${u(18)} ${u(26)}; border-radius: ${u(26)}; background: ${C.white};
  box-shadow: 0 ${u(6)} 0 #b9d9ee; text-align: center; color: ${C.ink};
}
.sheet h2 { margin: 0; font: inherit; font-size: ${u(30)}; line-height: 1.2; }
.sheet p { margin: ${u(8)} 0 0; color: ${C.mute}; font-size: ${u(17)}; line-height: 1.2; }
.sheet .stars { display: flex; justify-content: center; align-items: end; gap: ${u(4)}; margin-top: ${u(8)}; }
.sheet .star { position: relative; width: ${u(70)}; }
.sheet .star:nth-child(2) { width: ${u(88)}; padding-bottom: ${u(6)}; }
.sheet .star svg { display: block; width: 100%; height: auto; }
.sheet .star .won { position: absolute; inset: 0; animation: win 0.5s cubic-bezier(0.3, 1.8, 0.6, 1) both; }
.sheet .choices { display: flex; justify-content: center; gap: ${u(12)}; margin-top: ${u(18)}; }
@container game (orientation: landscape) { .sheet .popup { --u: min(100cqw / 790, 100cqh / 405); } }
.sheet > .leave { grid-area: auto; position: absolute; left: ${u(14)}; top: calc(var(--top, 0px) + ${u(12)}); }
.wide {
  flex: 1; height: ${u(50)}; padding: 0 0 ${u(2)}; border-radius: ${u(25)}; font-size: ${u(19)};
  color: ${C.ink}; ${solid(C.yellow)};
}
.wide.quiet { color: ${C.white}; ${solid(C.sky)} }
.wide:active { transform: translateY(${u(4)}); box-shadow: none; }
@keyframes appear { from { opacity: 0; } }
@keyframes turn { to { transform: rotate(1turn); } }
@keyframes win { from { transform: scale(0) rotate(-120deg); } }
`;

/** A card over the game; whoever is `watching` looks over its edge. */
function sheet(title: string, watching: Node[], ...content: Node[]) {
  const panel = element('div', 'panel', element('h2', '', title), ...content);
  const view = element('div', 'sheet', element('div', 'popup', element('div', 'crowd', ...watching), panel));
  view.setAttribute('role', 'dialog');
  view.setAttribute('aria-modal', 'true');
  view.setAttribute('aria-label', title);
  return view;
}

type Break = {goOn: () => void; leave: () => void};

export function breakSheet(why: 'resting' | 'leaving', language: Host['language'], {goOn, leave}: Break) {
  return sheet(
    texts[why][language],
    [drawing('friend', friend('rabbit', why === 'resting' ? 'sleep' : 'happy'))],
    element(
      'div',
      'choices',
      button('wide quiet', texts.leave[language], leave),
      button('wide', texts.goOn[language], goOn),
    ),
  );
}

const starPicture = (colour: string) => picture(60, 60, [star(30, 33, 23, shade(colour)), star(30, 30, 23, colour)]);

/** Each star after the first brings a friend along, other ones on the next level. */
function guests({id, star: stars}: Result) {
  const others = friends.filter(who => who !== 'rabbit');
  const guest = (place: number) => drawing('friend guest', friend(others[(id + place) % others.length]!, 'joy'));
  const rabbit = drawing('friend', friend('rabbit', stars > 1 ? 'joy' : 'happy'));
  if (stars < 2) return [rabbit];
  return stars === 2 ? [rabbit, guest(0)] : [guest(1), rabbit, guest(0)];
}

type Choices = {again: () => void; next: () => void; leave: () => void};

/** The stars come one after another, by the game's clock. */
export function resultSheet(result: Result, host: Host, clock: Clock, {again, next, leave}: Choices) {
  const {language} = host;
  const places = [1, 2, 3].map(() => drawing('star', starPicture('#dfe6ee')));
  for (const [place, slot] of places.slice(0, result.star).entries()) {
    clock.after(600 + place * 450, () => {
      slot.append(drawing('won', starPicture(C.yellow)), sparks(8, 60));
      host.sound('star');
    });
  }
  const verdict = verdicts[result.star] ?? verdicts[0];
  const view = sheet(
    verdict[language],
    guests(result),
    element('div', 'stars', ...places),
    element('p', '', summary(result)[language]),
    element(
      'div',
      'choices',
      button('wide quiet', texts.again[language], again),
      button('wide', texts.next[language], next),
    ),
  );
  view.prepend(element('div', 'rays'), button('round leave', texts.leave[language], leave, drawing('', leaveGlyph)));
  return view;
}
