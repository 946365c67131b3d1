import {C} from '../../../content/art/kit';
import {element} from '../kit/dom';
import {u} from '../kit/unit';

export const titleSignStyle = `
.title-sign {
  grid-area: above; place-self: center; margin: 0 ${u(8)}; padding: ${u(4)} ${u(14)}; border-radius: ${u(20)};
  background: ${C.white}; color: ${C.ink}; font-size: ${u(18)}; line-height: ${u(32)}; white-space: nowrap;
  box-shadow: 0 ${u(4)} 0 var(--edge);
}
/* The walker speaks in the middle there. */
@container game (orientation: landscape) { .title-sign { justify-self: end; margin-right: ${u(12)}; } }
`;

/** Title of the game, if no points are counted. */
export const titleSign = (title: string) => element('div', 'title-sign', title);
