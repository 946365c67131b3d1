/*
 * Builds the cards that lie over a game: for a break, for the result, and for a game with nothing
 * left to ask. All are dialogs made by `sheet`, and the caller puts them on the page. A result
 * card is returned at once with pale stars; the won ones follow by the game's clock, and coins,
 * share bonus and surprise are added when their promises resolve. Leaving and playing again are
 * left to the functions passed in.
 */
import {throttle} from 'es-toolkit';
import {friends} from '../../../content/art/cast';
import {C, picture, sh, shade} from '../../../content/art/kit';
import {coin} from '../../../content/art/parts';
import type {ByLanguage} from '../../../content/questions/types';
import type {Clock} from './Clock';
import {button, drawing, element} from './dom';
import {friend} from './friend';
import {inviteGlyph, leaveGlyph, shareGlyph} from './glyphs';
import type {Host, Prospect, Result, Way} from './Host';
import {lookOf} from './looks';
import {sparks} from './sparks';
import {standingBox, standingStyle} from './standing';
import {goldStar, paleStar} from './stars';
import {texts, verdicts} from './texts';
import {u} from './unit';

/**
 * The shade forms an edge 5 units high below the button. `.wide:active` removes it and moves the
 * button down by 4, so it looks pressed.
 */
const solid = (colour: string) =>
  `background: ${colour}; box-shadow: 0 ${u(5)} 0 ${shade(colour)}, inset 0 ${u(3)} 0 -1px #ffffff59;`;

/**
 * In landscape the popup sets its own `--u`, which scales everything inside to the height of the
 * screen. Cards with a report button or a standing are taller, so they are fitted to 500 or 470
 * units in place of 440. The `pop` animation used here is defined in `figureStyle`, so both styles
 * have to be on the page.
 */
export const sheetsStyle = `
.sheet {
  position: absolute; inset: 0; display: grid; place-items: center; overflow: hidden; background: #3873d8e0;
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
  box-shadow: 0 ${u(6)} 0 var(--edge); text-align: center; color: ${C.ink};
}
.sheet h2 { margin: 0; font: inherit; font-size: ${u(30)}; line-height: 1.2; }
.sheet p { margin: ${u(8)} 0 0; color: ${C.mute}; font-size: ${u(17)}; line-height: 1.2; }
.sheet .stars { display: flex; justify-content: center; align-items: end; gap: ${u(4)}; margin-top: ${u(8)}; }
.sheet .star { position: relative; width: ${u(70)}; }
.sheet .star:nth-child(2) { width: ${u(88)}; padding-bottom: ${u(6)}; }
.sheet .star svg { display: block; width: 100%; height: auto; }
.sheet .star .won { position: absolute; inset: 0; animation: win 0.5s cubic-bezier(0.3, 1.8, 0.6, 1) both; }
.sheet .purse { display: grid; place-items: center; height: ${u(46)}; margin-top: ${u(6)}; }
.sheet .coins {
  position: relative; display: flex; align-items: center; gap: ${u(7)}; height: ${u(42)}; padding: 0 ${u(18)} 0 ${u(5)};
  border-radius: ${u(21)}; background: #fff2cf; color: ${shade(C.amber, 0.5)}; font-size: ${u(25)};
  animation: pop 0.45s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
.sheet .coins > div:first-child svg { display: block; width: ${u(34)}; height: auto; }
.sheet .choices { display: flex; justify-content: center; gap: ${u(12)}; margin-top: ${u(18)}; }
.sheet .choices + .choices { margin-top: ${u(14)}; }
@container game (orientation: landscape) {
  .sheet .popup { --u: min(100cqw / 790, 100cqh / 440); }
  .sheet .popup:has(.report) { --u: min(100cqw / 790, 100cqh / 500); }
  .sheet .popup:has(.standing) { --u: min(100cqw / 790, 100cqh / 470); }
}
.sheet > .leave { grid-area: auto; position: absolute; left: ${u(14)}; top: calc(var(--top, 0px) + ${u(12)}); }
.sheet .sharing {
  position: absolute; right: ${u(14)}; top: calc(var(--top, 0px) + ${u(12)}); display: flex; gap: ${u(10)};
}
.sheet .share { position: relative; }
.sheet .gain {
  position: absolute; left: 50%; top: 88%; padding: 0 ${u(7)}; border-radius: ${u(10)}; translate: -50%;
  background: ${C.yellow}; color: ${C.ink}; font-size: ${u(15)}; line-height: ${u(20)};
  animation: pop 0.45s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
.sheet .surprise {
  position: absolute; right: ${u(-8)}; top: ${u(-40)}; width: ${u(76)}; height: ${u(76)}; padding: 0; background: none;
  animation: win 0.6s cubic-bezier(0.3, 1.8, 0.6, 1) both;
}
.sheet .surprise img { display: block; width: 100%; height: 100%; object-fit: contain; }
.sheet .friend { position: relative; }
.sheet .crown {
  position: absolute; left: 50%; top: ${u(-14)}; width: ${u(44)}; margin-left: ${u(-22)};
  animation: win 0.6s 0.5s cubic-bezier(0.3, 1.8, 0.6, 1) both;
}
.wide {
  flex: 1; height: ${u(50)}; padding: 0 0 ${u(2)}; border-radius: ${u(25)}; font-size: ${u(19)};
  color: ${C.ink}; ${solid(C.yellow)};
}
.wide.quiet { color: ${C.white}; ${solid(C.sky)} }
.wide.report { color: ${C.white}; ${solid(C.green)} }
.wide:active { transform: translateY(${u(4)}); box-shadow: none; }
${standingStyle}
@keyframes appear { from { opacity: 0; } }
@keyframes turn { to { transform: rotate(1turn); } }
@keyframes win { from { transform: scale(0) rotate(-120deg); } }
`;

/** A card over the game. The figures in `watching` look over its edge. */
function sheet(title: string, watching: Node[], ...content: Node[]) {
  const panel = element('div', 'panel', element('h2', '', title), ...content);
  // A friend 116 units wide is about 162 high, but the crowd's row only 88. The panel comes later
  // and covers the rest, so the figures seem to stand behind it.
  const view = element('div', 'sheet', element('div', 'popup', element('div', 'crowd', ...watching), panel));
  view.setAttribute('role', 'dialog');
  // This only informs screen readers. What keeps taps and keys from the game below is `inert`,
  // which `Frame` sets on the stage.
  view.setAttribute('aria-modal', 'true');
  view.setAttribute('aria-label', title);
  return view;
}

/**
 * Each reason is a key of both `texts` and `poses`, so a new one needs an entry in both.
 */
export type Break = 'resting' | 'leaving' | 'explaining';
const poses = {resting: 'sleep', leaving: 'happy', explaining: 'think'} as const;

/**
 * "Go on" is the button without `quiet`, and `Frame` focuses the first such one, so Enter resumes
 * the game and doesn't leave it.
 */
export function breakSheet(
  why: Break,
  language: Host['language'],
  {goOn, leave}: {goOn: () => void; leave: () => void},
) {
  return sheet(
    texts[why][language],
    [drawing('friend', friend('rabbit', poses[why]))],
    element(
      'div',
      'choices',
      button('wide quiet', texts.leave[language], leave),
      button('wide', texts.goOn[language], goOn),
    ),
  );
}

/** Shown in place of a game that has nothing to ask. */
export function allSolvedSheet(language: Host['language'], leave: () => void) {
  // Nothing can be resumed or repeated here, so leaving is the only choice.
  return sheet(
    texts.allSolved[language],
    [drawing('friend', friend('rabbit', 'joy'))],
    element('p', '', texts.comeBack[language]),
    element('div', 'choices', button('wide', texts.done[language], leave)),
  );
}

/**
 * The amber copy lies 2 units lower and gives the crown its edge.
 */
const crown = picture(44, 34, [
  sh('M5 30L1 8L13 17L22 2L31 17L43 8L39 30Z', C.amber, {s: C.amber, w: 2}),
  sh('M5 28L1 6L13 15L22 0L31 15L43 6L39 28Z', C.yellow, {s: C.yellow, w: 2}),
]);
const coinPicture = picture(40, 42, coin(20, 20, 18));

/**
 * Figures on the result card. The second and third star each add a friend, who changes from level to level. After a
 * duel, the rival is there instead.
 */
function guests({id, star: stars, rank}: Result, skin?: string) {
  // Only a duel played to its end has a rank, and 1 means that the child has won. The winner is in
  // joy and wears the crown, while the loser still looks happy. A skin without a rival gets the
  // red friend.
  if (rank) {
    const rival = drawing('friend', friend(lookOf(skin).rival ?? 'red', rank === 1 ? 'happy' : 'joy'));
    const child = drawing('friend', friend('rabbit', rank === 1 ? 'joy' : 'happy'));
    (rank === 1 ? child : rival).append(drawing('crown', crown));
    return [child, rival];
  }
  // The rabbit stands for the child and is on each card already, so it can't be a guest as well.
  const others = friends.filter(who => who !== 'rabbit');
  // The remainder keeps the place within the list: with four others, level 7 gets number 3 as its
  // first guest and number 0 as its second. Neighbouring places make the two guests different.
  const guest = (place: number) => drawing('friend guest', friend(others[(id + place) % others.length]!, 'joy'));
  const rabbit = drawing('friend', friend('rabbit', stars > 1 ? 'joy' : 'happy'));
  if (stars < 2) return [rabbit];
  // With three stars the rabbit stands in the middle.
  return stars === 2 ? [rabbit, guest(0)] : [guest(1), rabbit, guest(0)];
}

/** The button shows the coins for the first share of the day until they are earned. */
function shareButton(share: NonNullable<Host['share']>, language: Host['language'], coins?: Promise<number>) {
  // Made before the number of coins is known, so that `press` has something to remove at any time;
  // removing it while it isn't on the button does nothing.
  const gain = element('span', 'gain');
  const press = async () => {
    // The bonus disappears only after sharing has succeeded; if the promise is rejected, it stays.
    // A `share` that returns nothing counts as done at once.
    await share();
    gain.remove();
  };
  const made = button('round share', texts.share[language], () => void press(), drawing('', shareGlyph));
  const offer = async () => {
    const count = await coins;
    // Covers both a bonus of 0 and a host that gives no promise, since awaiting undefined gives
    // undefined.
    if (!count) return;
    gain.textContent = `+${count}`;
    made.append(gain);
  };
  void offer();
  return made;
}

/** Adds the picture of the page that follows to the card's corner. A tap on it leaves the game for that page. */
async function hangUp(surprise: Prospect['surprise'], card: HTMLElement, language: Host['language'], go: () => void) {
  // The card is usable while this waits, and without an address it stays as it is.
  const address = await surprise;
  if (!address) return;
  const image = element('img', '');
  image.src = address;
  // The button has a label already, so the image is left out for screen readers.
  image.alt = '';
  card.querySelector('.panel')!.append(button('surprise', texts.surprise[language], go, image));
}

/** Time until a page that the app has opened covers the game, in ms. */
const TURN = 1000;

type Shown = Prospect & {result: Result; summary: ByLanguage};
type Choices = {again: () => void; leave: (to: Way) => void};

/** The stars come one after another, by the game's clock, and then the coins. */
export function resultSheet(shown: Shown, host: Host, clock: Clock, {again, leave}: Choices) {
  const {result, summary, coins, hasNext, report, shareCoins, surprise, isOnce, standing} = shown;
  const {language} = host;
  // A duel shows its winner and a tournament its standing, so neither has a row of stars.
  const hasStars = !result.rank && !standing;
  // All three pale stars are there from the start; a won star is laid over its pale one, so the
  // row keeps its size.
  const places = [1, 2, 3].map(() => drawing('star', paleStar));
  for (const [place, slot] of places.slice(0, hasStars ? result.star : 0).entries()) {
    // The stars come at 600, 1050 and 1500 ms. The clock has to be running, which is why
    // `Frame.finish` resumes it after dropping the pending steps.
    clock.after(600 + place * 450, () => {
      slot.append(drawing('won', goldStar), sparks(8, 60));
      host.sound('star');
    });
  }
  // Its height is fixed in the CSS, so the card doesn't grow when the coins appear.
  const purse = element('div', 'purse');
  const showCoins = async () => {
    // The clock sets the earliest moment; if the app's answer takes longer, the coins come when it
    // arrives. No coins, no sound.
    const count = await coins;
    if (!count) return;
    purse.append(element('div', 'coins', drawing('', coinPicture), `+${count}`, sparks(8, 60)));
    host.sound('add_coins');
  };
  // For three stars this is 2050 ms: the last one starts at 1500 and takes 500 to spin in, so the
  // coins follow just after it.
  clock.after(700 + result.star * 450, () => void showCoins());

  // Stays undefined without a rank, so that `??` below goes on to the verdict for the stars.
  const ofDuel = result.rank && (result.rank === 1 ? texts.duelWon : texts.duelLost);
  // The host's own headline comes first, then the duel's, then the one for the stars. A number of
  // stars without a verdict gets the one for 0.
  const verdict = shown.verdict ?? ofDuel ?? verdicts[result.star] ?? verdicts[0];
  const repeat = (className: string) => button(className, texts.again[language], again);
  // The emphasised button, which also gets the focus, leads on after a success and repeats the
  // level after a failure. A game offered once has no "again", so even without a star it shows
  // only the button that leads on.
  const choices =
    result.star || isOnce
      ? [
          ...(isOnce ? [] : [repeat('wide quiet')]),
          button('wide', texts[hasNext ? 'next' : 'done'][language], () => leave(hasNext ? 'next' : 'back')),
        ]
      : [button('wide quiet', texts.leave[language], () => leave('back')), repeat('wide')];
  const view = sheet(
    verdict[language],
    guests(result, host.skin),
    ...(hasStars ? [element('div', 'stars', ...places)] : []),
    element('p', '', summary[language]),
    ...(standing ? [standingBox(standing, host, clock)] : []),
    ...(result.star && coins ? [purse] : []),
    element('div', 'choices', ...choices),
    ...(report
      ? [
          element(
            'div',
            'choices',
            // A double tap would open the page twice.
            button(
              'wide report',
              texts.report[language],
              throttle(() => report(), TURN, {edges: ['leading']}),
            ),
          ),
        ]
      : []),
  );
  // Not awaited, because the card must appear at once; the picture joins it later.
  void hangUp(surprise, view, language, () => leave('back'));
  const {share, invite} = host;
  const others = [
    ...(share ? [shareButton(share, language, shareCoins)] : []),
    ...(invite ? [button('round invite', texts.invite[language], () => invite(), drawing('', inviteGlyph))] : []),
  ];
  view.append(element('div', 'sharing', ...others));
  // The rays go first so that the popup and the buttons are painted over them.
  view.prepend(
    element('div', 'rays'),
    button('round leave', texts.leave[language], () => leave('back'), drawing('', leaveGlyph)),
  );
  return view;
}
