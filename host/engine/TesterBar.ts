import {element} from './kit/dom';
import {type Popup, popups} from './popups';
import {type Payment, payments} from './payments';

type Levers = {
  finish(star: number): void;
  addScore(): void;
  pay(payment: Payment): void;
  raise(popup: Popup): void;
};

function lever(label: string, press: () => void, flexBasis = 'auto') {
  const button = element('button', '', label);
  button.style.flexBasis = flexBasis;
  button.onclick = press;
  return button;
}

/**
 * Buttons on the device page's panel, if there is one. They end a game at once as if it had been played, raise its best
 * score, pay a reward, or open a popup of the app.
 */
export class TesterBar {
  private readonly view: HTMLElement;

  constructor({finish, addScore, pay, raise}: Levers) {
    this.view = element(
      'section',
      '',
      element('h2', '', 'Finish the game with'),
      ...[0, 1, 2, 3].map(star => lever(`${star} ★`, () => finish(star), '40px')),
      lever('score', addScore),
      element('h2', '', 'Let the game pay'),
      ...Object.entries(payments).map(([label, payment]) => lever(label, () => pay(payment))),
      element('h2', '', 'Let the game raise'),
      ...Object.entries(popups).map(([label, popup]) => lever(label, () => raise(popup))),
    );
    // The panel belongs to the device page, which outlives the app's page.
    window.addEventListener('pagehide', () => this.hide());
  }

  show() {
    window.parent.document.querySelector('#panel:not(:empty)')?.prepend(this.view);
  }
  hide() {
    this.view.remove();
  }
}
