import {C, shade} from '../../../content/art/kit';
import {u} from '../kit/unit';

// `data-count` is the number of pieces, plus one for the key to confirm. Six or more are laid out in two rows.
const crowded = ":is([data-count='5'], [data-count='6'], [data-count='7'])";

export const placingStyle = `
.supply {
  --side: ${u(74)}; grid-area: answers; position: relative; z-index: 2; align-self: center; margin-top: ${u(12)};
  display: flex; flex-wrap: wrap; justify-content: center; gap: ${u(11)} ${u(8)}; padding: ${u(8)} ${u(6)} ${u(13)};
  border-radius: ${u(22)}; background: var(--tray);
}
.supply.pictures:is([data-count='1'], [data-count='2'], [data-count='3']) { --side: ${u(94)}; }
.supply${crowded} { --side: ${u(56)}; }
.supply[data-count='5'] { --side: ${u(60)}; column-gap: ${u(4)}; }
.supply[data-count='5'] > .piece { padding: ${u(1)}; }
.supply[data-count='7'] { padding-inline: ${u(34)}; }
.supply[data-count='6'] { padding-inline: ${u(60)}; }
.supply.broad[data-count] { --side: ${u(50)}; padding-inline: ${u(6)}; }
.task:has([data-count='6'], [data-count='7'], .supply.broad) { --answers: ${u(156)}; }
.piece {
  position: relative; box-sizing: border-box; padding: 0; container-type: size; background: none; color: ${C.ink};
  touch-action: none; transition: transform 0.15s, opacity 0.2s;
}
.game .piece { cursor: grab; }
.supply > .piece, .supply > .check { width: var(--side); height: var(--side); }
.supply.broad > .piece { width: ${u(148)}; }
.supply.broad${crowded} > .piece { width: ${u(100)}; }
.supply > .piece {
  padding: ${u(4)}; border-radius: ${u(16)}; background: ${C.white}; box-shadow: 0 ${u(5)} 0 ${C.sky};
  animation: arrive 0.4s cubic-bezier(0.3, 1.4, 0.6, 1) backwards;
}
.piece.tile, .supply > .piece.tile { border-radius: ${u(12)}; background: #ffe78a; }
.supply > .piece.tile { box-shadow: 0 ${u(5)} 0 ${C.yellowEdge}; }
.piece .face.words { font-size: min(44 * var(--u), 92cqw / var(--width), 96cqh / var(--height)); }
.supply > .piece[aria-pressed='true'] { transform: translateY(${u(-6)}) scale(1.06); outline: ${u(4)} solid ${C.violet} !important; }
.piece.lifted { opacity: 0.45; }
.supply > .piece.used { background: #b9e6c2; box-shadow: none; }
.piece.used .face { visibility: hidden; }
.supply.settled > * { opacity: 0.55; }
.supply > .piece.ghost {
  position: absolute; z-index: 5; pointer-events: none; animation: none; transition: none;
  transform: translate(-50%, -60%) rotate(-4deg); box-shadow: 0 ${u(8)} ${u(14)} rgba(31, 39, 62, 0.25);
}
.supply > .piece.ghost:not(.tile) { background: none; box-shadow: none; }
.supply.beckoning { animation: look 0.5s ease-in-out; }

.board { position: absolute; inset: 0; }
.boxes { display: inline-flex; gap: ${u(4)}; margin: ${u(2)} 0; }
.spot { position: relative; display: flex; flex-wrap: wrap; place-content: center; }
.board .spot { position: absolute; }
.board .spot.row { justify-content: start; }
.spot.row > .piece { translate: ${u(3)}; }
.boxes .spot { width: ${u(62)}; height: ${u(52)}; }
.boxes:has(.spot + .spot) .spot { width: ${u(38)}; height: ${u(48)}; }
.boxes.pictures .spot { width: ${u(64)}; height: ${u(64)}; }
.boxes.broad .spot { width: ${u(112)}; }
.shown:not(:has(.canvas)) .boxes.pictures .spot { width: ${u(130)}; height: ${u(130)}; }
.game .spot .rim {
  position: absolute; inset: 0; box-sizing: border-box; width: 100%; height: 100%; padding: 0;
  border: ${u(2.5)} dashed ${shade(C.sky, 0.1)}; border-radius: ${u(12)}; background: rgba(255, 255, 255, 0.4);
  transition: background 0.2s;
}
.game .boxes .rim { background: #eef8ff; }
.game .spot.roomy .rim { background: rgba(255, 255, 255, 0.15); }
.game .spot.over .rim { border-style: solid; border-color: ${C.amber}; background: rgba(255, 211, 37, 0.35); }
.waiting .spot .rim { animation: invite 0.9s ease-in-out infinite alternate; }
.spot > .piece { width: calc(100% - 7 * var(--u)); height: calc(100% - 7 * var(--u)); animation: pop 0.25s ease-out; }
.spot > .piece.tile { border-radius: ${u(9)}; }
.spot.roomy > .piece { width: var(--cell); height: auto; aspect-ratio: 1; }
.spot.roomy > .piece.tile { scale: 0.92; }
.game .wrong > .spot.taken .rim { border-style: solid; border-color: ${C.orange}; background: rgba(255, 150, 47, 0.15); }
.wrong > .spot.taken { animation: shake 0.5s ease-in-out; }
.game .right > .spot .rim { border-color: transparent; background: none; }
.game .right > .spot.taken .rim { border-style: solid; border-color: ${C.green}; background: rgba(44, 219, 151, 0.15); }
@keyframes invite { to { border-color: ${C.violet}; background: rgba(255, 211, 37, 0.3); } }
`;
