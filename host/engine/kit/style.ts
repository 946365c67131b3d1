import {C} from '../../../content/art/kit';
import {figureStyle} from './Figure';
import {levelListStyle} from './LevelList';
import {looksStyle} from './looks';
import {sceneStyle} from './scene';
import {sheetsStyle} from './sheets';
import {sparksStyle} from './sparks';
import {u} from './unit';

// `--u` is one unit of a 360 × 640 screen, or of a 740 × 380 one on its side, at the size of the game's own frame. The
// page around the game can set `--top` on its container: the height of a status bar over the game.
const frameStyle = `
@property --u { syntax: '<length>'; inherits: true; initial-value: 1px; }
.game {
  position: relative; width: 100%; height: 100%; overflow: hidden; container: game / size;
  font-family: 'FZCuYuan-M03S-RN', sans-serif; user-select: none; -webkit-user-select: none;
  -webkit-tap-highlight-color: transparent; touch-action: manipulation;
}
.last { width: 100%; height: 100%; }
.last * { animation: none !important; }
.frame { --u: min(100cqw / 360, 100cqh / 640); position: absolute; inset: 0; }
.stage {
  position: absolute; inset: var(--top, 0px) 0 0; isolation: isolate; box-sizing: border-box; max-width: ${u(440)};
  margin: 0 auto; padding: ${u(12)} ${u(14)} ${u(16)}; display: grid;
}
@container game (orientation: landscape) {
  .frame { --u: min(100cqw / 740, 100cqh / 380); }
  .stage { max-width: ${u(800)}; padding: ${u(10)} ${u(14)}; }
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
.game :is(.explain, .skip) { grid-area: explain; margin-right: ${u(8)}; }

@media (prefers-reduced-motion: reduce) {
  .game *, .game *::before {
    animation-duration: 1ms !important; animation-delay: 0s !important; animation-iteration-count: 1 !important;
    transition-duration: 1ms !important;
  }
}
`;

export const kitStyle = [
  frameStyle,
  sceneStyle,
  figureStyle,
  sparksStyle,
  sheetsStyle,
  levelListStyle,
  looksStyle,
].join('');
