import type {ByLanguage, Play} from '../../content/questions/types';
import type {Answer, Host, Prospect, Result} from './kit/Host';
import {levelList} from './kit/LevelList';
import {table} from './kit/table';
import type {Run} from './Run';

type Game = {
  title?: ByLanguage;
  background?: string;
  skin?: string;
  isStarless?: boolean;
  /** What the result card offers. */
  readonly sharing?: Pick<Host, 'share' | 'invite'>;
  /** Won so far, level by level. */
  readonly stars: number[];
  playOf(level: number): Play;
  finish(level: number, result: Result, answers: Answer[]): Prospect;
};

/** What the levels run in: the engine in the app, or a web page. */
export type Stage = Pick<Run, 'language' | 'sound' | 'show' | 'play' | 'exit'>;

/** A game with levels. It starts with their list or directly with one of them. */
export class Levels {
  private isFromList = true;

  constructor(
    private readonly run: Stage,
    private readonly game: Game,
  ) {}

  open(level = 0) {
    this.isFromList = !level;
    if (level) this.play(level);
    else this.showList();
  }

  private showList() {
    const {run, game} = this;
    run.show(screen => {
      const view = table({language: run.language, background: game.background, skin: game.skin});
      const list = levelList(game.title, game.stars, run.language, {
        isStarless: game.isStarless,
        choose: level => {
          run.sound('click');
          this.play(level);
        },
        leave: () => {
          run.sound('click');
          run.exit();
        },
      });
      view.append(list);
      screen.append(view);
      return {end: () => view.remove()};
    });
  }

  private play(level: number) {
    const {run, game} = this;
    run.play(game.playOf(level), {
      level,
      background: game.background,
      skin: game.skin,
      ...game.sharing,
      finished: (result, answers) => game.finish(level, result, answers),
      leave: to => {
        if (to === 'next') this.play(level + 1);
        else if (this.isFromList) this.showList();
        else run.exit();
      },
    });
  }
}
