import type {Option, Target} from '../../../content/questions/types';
import {element, tapButton} from '../kit/dom';
import type {Point} from './drag';

export type Piece = {option: Option; view: HTMLElement; cancelDrag(): void};

/** Greatest size of pieces that share a target, in units of the picture. */
const MAX_SIZE = 60;
const RIM = 3;

/** Side of the largest square cells of which `count` fit into the box. */
function cellOf({w, h}: Target, count: number) {
  const sides = Array.from({length: count}, (_, i) =>
    Math.min((w - 2 * RIM) / (i + 1), (h - 2 * RIM) / Math.ceil(count / (i + 1))),
  );
  return Math.min(MAX_SIZE, Math.max(...sides));
}

/** A target on the screen, with the pieces that lie in it. */
export class Spot {
  readonly view: HTMLElement;
  pieces: Piece[] = [];
  private readonly holds: number;

  constructor(
    label: string,
    tap: () => void,
    private readonly target?: Target,
  ) {
    this.holds = target?.holds ?? 1;
    this.view = element('div', this.holds > 1 ? 'spot roomy' : 'spot', tapButton('rim', label, tap, ''));
    if (!target) return;
    const {x, y, w, h} = target;
    // A row fills from the left, so that its pieces are aligned with those of the picture.
    this.view.classList.toggle('row', this.holds > 1 && h <= MAX_SIZE + 2 * RIM && w > 1.5 * h);
    Object.assign(this.view.style, {left: `${x / 3.2}%`, top: `${y / 2}%`, width: `${w / 3.2}%`, height: `${h / 2}%`});
  }

  get values() {
    return this.pieces.map(({option}) => option.value);
  }
  get isFull() {
    return this.pieces.length >= this.holds;
  }
  /** In a target for one piece, a new piece replaces the old one. */
  get takesMore() {
    return !this.isFull || this.holds === 1;
  }
  /** From the edge, in px; 0 inside. */
  distanceTo({x, y}: Point) {
    const {left, right, top, bottom} = this.view.getBoundingClientRect();
    return Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
  }

  add(piece: Piece) {
    if (this.isFull) this.remove(this.pieces[0]!);
    this.pieces = [...this.pieces, piece];
    this.view.append(piece.view);
    this.arrange();
  }
  remove(piece: Piece) {
    this.pieces = this.pieces.filter(other => other !== piece);
    piece.cancelDrag();
    piece.view.remove();
    this.arrange();
  }

  private arrange() {
    const {target, pieces, view} = this;
    view.classList.toggle('taken', pieces.length > 0);
    if (!target || !pieces.length) return;
    // Rounded down, or the last piece of a row would wrap.
    view.style.setProperty('--cell', `${Math.floor((1000 * cellOf(target, pieces.length)) / target.w) / 10}%`);
  }
}
