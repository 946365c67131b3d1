import {C} from '../../content/art/kit';
import {answerCardsStyle} from './AnswerCards';
import {questionCardStyle} from './questionCard';
import {sceneStyle} from './scene';
import {sheetsStyle} from './sheets';
import {sparksStyle} from './sparks';
import {walkStyle} from './Walk';
import {u} from './unit';

// `--u` is one unit of a 360 × 640 screen, or of a 740 × 380 one on its side, at the size of the game's own frame;
// `--side` is how far the rabbit's way keeps from the ends of the card that it leads over; `--sky` the height above it.
// Whoever shows the game can set `--top` on its container: the height of a status bar over the game.
const frameStyle = `
@property --u { syntax: '<length>'; inherits: true; initial-value: 1px; }
.game {
  position: relative; width: 100%; height: 100%; overflow: hidden; container: game / size;
  font-family: 'FZCuYuan-M03S-RN', sans-serif; user-select: none; -webkit-user-select: none;
  -webkit-tap-highlight-color: transparent; touch-action: manipulation;
}
.frame { --u: min(100cqw / 360, 100cqh / 640); position: absolute; inset: 0; }
.stage {
  --side: ${u(18)}; --sky: calc(84 * var(--u) + (100cqh - 640 * var(--u)) * 0.25);
  position: absolute; inset: var(--top, 0px) 0 0; isolation: isolate; box-sizing: border-box; max-width: ${u(440)};
  margin: 0 auto;
  padding: ${u(12)} ${u(14)} ${u(16)}; display: grid;
  grid-template: 'leave . pause' auto 'walk walk walk' var(--sky) 'task task task' minmax(0, 1fr) / auto minmax(0, 1fr) auto;
}
.task {
  grid-area: task; min-height: 0; display: grid;
  grid-template: 'heading' auto 'answers' minmax(0, 1fr) / minmax(0, 1fr);
}
.pictured { grid-template: 'heading' auto 'shown' minmax(0, auto) 'answers' minmax(${u(134)}, 1fr) / minmax(0, 1fr); }
@container game (orientation: landscape) {
  .frame { --u: min(100cqw / 740, 100cqh / 380); }
  .stage {
    --side: ${u(64)}; --sky: calc(32 * var(--u) + (100cqh - 380 * var(--u)) * 0.4);
    max-width: ${u(800)}; padding: ${u(10)} ${u(14)};
  }
  .pictured {
    grid-template: 'heading heading' auto 'shown answers' minmax(0, 1fr) / minmax(0, 1fr) minmax(0, 1fr);
    gap: ${u(14)} ${u(20)};
  }
}
.game button { appearance: none; border: 0; margin: 0; font-family: inherit; cursor: pointer; }
.game button:disabled { cursor: default; }
.game button:focus { outline: none; }
.game button:focus-visible { outline: ${u(4)} solid ${C.violet}; outline-offset: ${u(3)}; }
.round {
  width: ${u(46)}; height: ${u(48)}; padding: 0; background: none; border-radius: 50%;
  transition: transform 0.15s;
}
.round svg { display: block; width: 100%; height: 100%; }
.round:active { transform: scale(0.9); }
.leave { grid-area: leave; }
.pause { grid-area: pause; }

@media (prefers-reduced-motion: reduce) {
  .game *, .game *::before {
    animation-duration: 1ms !important; animation-delay: 0s !important; animation-iteration-count: 1 !important;
    transition-duration: 1ms !important;
  }
}
`;

export const style = [
  frameStyle,
  sceneStyle,
  walkStyle,
  questionCardStyle,
  answerCardsStyle,
  sparksStyle,
  sheetsStyle,
].join('');
