import {element} from './kit/dom';
import {type Popup, popups} from './popups';

function lever(label: string, press: () => void, flexBasis = 'auto') {
  const button = element('button', '', label);
  button.style.flexBasis = flexBasis;
  button.onclick = press;
  return button;
}

/**
 * Among the levers of the device page, when they are there: ends a game at once, as if it had been played, or lets it
 * raise a popup of the app.
 */
export class TesterBar {
  private readonly view: HTMLElement;

  constructor(finish: (star: number) => void, raise: (popup: Popup) => void) {
    this.view = element(
      'section',
      '',
      element('h2', '', 'Finish the game with'),
      ...[0, 1, 2, 3].map(star => lever(`${star} ★`, () => finish(star), '40px')),
      element('h2', '', 'Let the game raise'),
      ...Object.entries(popups).map(([label, popup]) => lever(label, () => raise(popup))),
    );
    // The page around outlives the app's.
    window.addEventListener('pagehide', () => this.hide());
  }

  show() {
    window.parent.document.querySelector('#panel:not(:empty)')?.prepend(this.view);
  }
  hide() {
    this.view.remove();
  }
}
