import {u} from '../kit/unit';
import {heapStarsStyle} from './HeapStars';
import {trayStyle} from './Tray';

// The size of the melons depends on the number of rows: `--rows` on an upright screen, `--tallest` on a wide one.
const layout = `
.pile {
  grid-template:
    'leave above pause' auto 'player player player' minmax(${u(128)}, 5fr) 'trays trays trays' auto
    '. . .' minmax(0, 3fr) / auto minmax(0, 1fr) auto;
}
.pile .figure { align-self: end; width: ${u(96)}; margin-bottom: ${u(-9)}; }
.pile .player { grid-area: player; justify-self: start; margin-left: ${u(18)}; }
.pile .rival { grid-area: player; justify-self: end; margin-right: ${u(18)}; }
.pile .trays {
  --melon: min(66 * var(--u), (100cqh - (236 + 6 * var(--rows)) * var(--u)) / var(--rows));
  grid-area: trays; z-index: 1; display: flex; flex-direction: column; align-items: center; gap: ${u(16)};
}
.pile .two { --melon: min(62 * var(--u), (100cqh - (288 + 6 * var(--rows)) * var(--u)) / var(--rows)); }
.pile .king {
  position: absolute; left: 50%; bottom: 91%; width: ${u(62)}; margin-left: ${u(-31)};
  animation: pop 0.5s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
.pile .king svg { display: block; width: 100%; height: auto; }
.pile .bubble { white-space: pre-line; width: max-content; }
@container game (orientation: landscape) {
  .pile {
    grid-template:
      'leave above pause' auto 'player trays rival' minmax(0, 1fr) / minmax(0, 1fr) auto minmax(0, 1fr);
  }
  .pile .pause { justify-self: end; }
  .pile .figure { justify-self: center; width: ${u(124)}; margin: 0 0 ${u(18)}; }
  .pile .figure .bubble { inset: auto auto 97% 50%; translate: -50%; transform-origin: 50% 100%; }
  .pile .bubble:has(~ .king) { bottom: 134%; }
  .pile:has(.two) .figure { width: ${u(104)}; }
  .pile .rival { grid-area: rival; }
  .pile .trays {
    --melon: min(64 * var(--u), (100cqh - (112 + 6 * var(--tallest)) * var(--u)) / var(--tallest));
    flex-direction: row; justify-content: center;
  }
  .pile .two { --melon: ${u(48)}; }
}
`;

export const pileStyle = layout + heapStarsStyle + trayStyle;
