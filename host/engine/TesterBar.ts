import {element} from './kit/dom';

/** Among the levers of the device page, when they are there: ends a game at once, as if it had been played. */
export class TesterBar {
  private readonly view = element('section', '', element('h2', '', 'Finish the game with'));

  constructor(finish: (star: number) => void) {
    for (const star of [0, 1, 2, 3]) {
      const button = element('button', '', `${star} ★`);
      button.style.flexBasis = '40px';
      button.onclick = () => finish(star);
      this.view.append(button);
    }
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
