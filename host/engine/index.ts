import type {Play} from '../../content/questions/types';
import {element} from './dom';
import type {Host} from './Host';
import {drawQuestions} from './drawQuestions';
import {Round} from './Round';
import {scene} from './scene';
import {style} from './style';

export type {Answer, Host, Result, Sound} from './Host';

/** Plays in the whole of `container`, until `end()` takes everything away again. */
export function play(container: HTMLElement, wanted: Play, host: Host) {
  const game = element('div', 'game', element('style', '', style), scene());
  game.lang = host.language;
  const begin = () => new Round(game, drawQuestions(wanted), wanted.goal, host, again);
  const again = () => {
    round.end();
    round = begin();
  };
  container.append(game);
  let round = begin();
  return {
    end() {
      round.end();
      game.remove();
    },
  };
}
