import {C, picture} from '../../../content/art/kit';
import {greenMelon, kingMelon} from '../../../content/art/melons';
import {button, drawing, element, replay} from '../kit/dom';
import type {Host} from '../kit/Host';
import {texts} from '../kit/texts';
import {u} from '../kit/unit';
import {MAX_TAKEN} from './rules';

const WOOD = '#f6c992';

// Rows of four, because a player who leaves only full rows wins.
export const trayStyle = `
.tray {
  position: relative; display: grid; grid-template-columns: repeat(4, var(--melon)); gap: ${u(6)};
  padding: ${u(16)} ${u(12)} ${u(12)}; border-radius: ${u(26)}; background: ${WOOD}; box-shadow: 0 ${u(8)} 0 #dd9d5f;
}
.tray .place { width: var(--melon); height: var(--melon); border-radius: 50%; background: #e8b077; }
.tray .melon { position: relative; display: block; width: 100%; height: 100%; padding: 0; background: none; color: ${C.ink}; }
.tray .melon:disabled { pointer-events: none; }
.tray .face { transition: transform 0.25s cubic-bezier(0.3, 2.2, 0.5, 1); pointer-events: none; }
.tray .face svg { display: block; width: 118%; margin: -34% -9% 0; height: auto; }
.tray .count {
  position: absolute; right: ${u(-3)}; bottom: ${u(-3)}; width: ${u(25)}; border-radius: 50%; background: ${C.white};
  font-size: ${u(17)}; line-height: ${u(25)}; transform: scale(0); transition: transform 0.25s cubic-bezier(0.3, 1.7, 0.6, 1);
}
.tray.open .count:not(:empty) { transform: none; }
.tray.open [data-count] { animation: jump 0.45s ease-out 2; }
.tray.open [data-count] .face { animation: offer 1.6s ease-in-out infinite; }
.tray.open:has([data-count='1']:is(:hover, :focus-visible)) [data-count='1'] .face,
.tray.open:has([data-count='2']:is(:hover, :focus-visible)) :is([data-count='1'], [data-count='2']) .face,
.tray.open:has([data-count='3']:is(:hover, :focus-visible)) [data-count] .face,
.tray .lifted .face { animation: none; transform: translateY(-14%) scale(1.1); }
.tray .taken { z-index: 3; pointer-events: none; animation: fetch 0.6s cubic-bezier(0.5, -0.3, 0.7, 1) both; }
.tray .crowned .face svg { animation: pop 0.5s cubic-bezier(0.3, 1.7, 0.6, 1) both; }
@keyframes offer { 50% { transform: translateY(-5%); } }
@keyframes fetch {
  30% { transform: translateY(-30%) scale(1.15); }
  85% { opacity: 1; }
  to { transform: translate(var(--x), var(--y)) scale(0.35); opacity: 0; }
}
`;

const melonPicture = picture(59, 71, greenMelon, -29.5, -42);
export const kingPicture = picture(59, 71, kingMelon, -29.5, -42);

/** A heap. It is taken away from its end. */
export class Tray {
  readonly view: HTMLElement;
  private readonly melons: HTMLButtonElement[];

  constructor(
    size: number,
    private readonly language: Host['language'],
    take: (count: number) => void,
  ) {
    this.melons = Array.from({length: size}, () => {
      const one = button('melon', '', () => take(Number(one.dataset.count)), drawing('face', melonPicture));
      one.append(element('span', 'count'));
      return one;
    });
    const places = Math.ceil(size / 4) * 4;
    const cells = Array.from({length: places}, (_, i) => element('div', 'place', ...this.melons.slice(i, i + 1)));
    this.view = element('div', 'tray', ...cells);
    // A tap on a melon that cannot be taken shows again which ones can.
    this.view.addEventListener('click', () => {
      if (this.view.classList.contains('open')) replay(this.view, 'open');
    });
    this.number();
  }

  /** Lets the player take some. */
  open(isOpen: boolean) {
    this.view.classList.toggle('open', isOpen);
    for (const melon of this.melons) melon.disabled = !isOpen || !melon.dataset.count;
  }
  /** Marks the last `count` melons before they are taken. */
  lift(count: number) {
    for (const melon of this.melons.slice(-count)) melon.classList.add('lifted');
  }
  /** Moves the last `count` melons to the player who takes them. */
  take(count: number, taker: HTMLElement) {
    const to = taker.getBoundingClientRect();
    const taken = this.melons.splice(-count).toReversed();
    for (const [i, melon] of taken.entries()) {
      const from = melon.getBoundingClientRect();
      melon.style.setProperty('--x', `${to.x + to.width / 2 - from.x - from.width / 2}px`);
      melon.style.setProperty('--y', `${to.y + to.height / 2 - from.y - from.height / 2}px`);
      melon.style.animationDelay = `${i * 0.09}s`;
      melon.disabled = true;
      melon.classList.add('taken');
      melon.addEventListener('animationend', () => melon.remove());
    }
    this.number();
  }
  /** Marks the first melon: it is taken last, and its taker wins. */
  crown() {
    const [last] = this.melons;
    if (!last || last.classList.contains('crowned')) return;
    last.classList.add('crowned');
    last.firstElementChild!.innerHTML = kingPicture;
  }

  private number() {
    for (const [i, melon] of this.melons.slice(-MAX_TAKEN).toReversed().entries()) {
      const count = String(i + 1);
      melon.dataset.count = count;
      melon.setAttribute('aria-label', texts.take[this.language] + count);
      melon.lastElementChild!.textContent = count;
    }
  }
}
