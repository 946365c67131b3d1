import {C, picture} from '../../../content/art/kit';
import {spark} from '../../../content/art/parts';
import {drawing, element} from './dom';
import {u} from './unit';

const colours = [C.yellow, C.pink, C.sky, C.green, C.amber, C.lilac];

export const sparksStyle = `
.sparks { position: absolute; inset: 0; pointer-events: none; z-index: 3; }
.sparks .spark {
  position: absolute; left: 50%; top: 50%; width: ${u(26)}; margin: ${u(-13)};
  animation: fly 0.9s cubic-bezier(0.1, 0.7, 0.4, 1) both;
}
.sparks .points {
  position: absolute; left: calc(50% - 30 * var(--u)); top: ${u(-18)}; width: ${u(60)}; border-radius: ${u(18)};
  background: ${C.amber}; color: ${C.white}; font-size: ${u(25)}; line-height: ${u(36)}; text-align: center;
  animation: rise 1.2s ease-out both;
}
@keyframes fly {
  from { transform: scale(0.2); }
  60% { opacity: 1; }
  to { transform: translate(calc(var(--x) * var(--u)), calc(var(--y) * var(--u))) rotate(90deg); opacity: 0; }
}
@keyframes rise {
  from { transform: scale(0.3); }
  25% { transform: translateY(-20%) scale(1.1); }
  75% { transform: translateY(-60%); opacity: 1; }
  to { transform: translateY(-110%); opacity: 0; }
}
`;

/** They fly once, then stay in the document, invisible, until the card that holds them is removed. */
export function sparks(count: number, reach: number, words = '') {
  const flying = Array.from({length: count}, (_, i) => {
    const turn = (2 * Math.PI * (i + 0.5)) / count;
    const far = reach * (i % 2 ? 0.7 : 1);
    const one = drawing('spark', picture(24, 24, [spark(12, 12, 12, colours[i % colours.length]!)]));
    one.style.setProperty('--x', (far * Math.cos(turn)).toFixed(1));
    one.style.setProperty('--y', (far * Math.sin(turn)).toFixed(1));
    return one;
  });
  const burst = element('div', 'sparks', ...flying);
  if (words) burst.append(element('div', 'points', words));
  burst.setAttribute('aria-hidden', 'true');
  return burst;
}
