import type {Play} from '../../content/questions/types';
import type {Host} from './kit/Host';
import {table} from './kit/table';
import {Match} from './pile/Match';
import {pileStyle} from './pile/pileStyle';
import {quizStyle} from './quiz/quizStyle';
import {Round} from './quiz/Round';

const games = {quiz: Round, pile: Match};

/** Runs a game that fills `container`, until `end()` removes it. */
export function play(container: HTMLElement, wanted: Play, host: Host) {
  const Game = games[wanted.kind ?? 'quiz'];
  const view = table(host, quizStyle + pileStyle);
  const begin = () => new Game(view, wanted, host, again);
  const again = () => {
    game.frame.end();
    game = begin();
  };
  let game: Round | Match = begin();
  container.append(view);
  return {
    pause: () => game.frame.pause(),
    /** For testers: ends the game at once with this many stars, and a quiz with this many right answers. */
    playOut: (star: number, right?: number) => game.playOut(star, right),
    end() {
      game.frame.end();
      view.remove();
    },
  };
}
