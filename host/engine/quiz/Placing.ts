import type {Language} from '../../../content/art/kit';
import {readBoard} from '../../../content/questions/board';
import type {Option, Question} from '../../../content/questions/types';
import type {Clock} from '../kit/Clock';
import {button, drawing, element, replay} from '../kit/dom';
import {checkGlyph} from '../kit/glyphs';
import type {Host} from '../kit/Host';
import {placeNumber, texts} from '../kit/texts';
import {makeDraggable, type Point} from './drag';
import {faceOf, fitFaces, nameOf} from './face';
import {tick} from './field';
import type {Input} from './Input';
import {layOut, type Layout} from './layOut';
import {type Piece, Spot} from './Spot';

/** Greatest distance at which a dropped piece still falls into a target, in px. */
const REACH = 28;
/** How long wrong pieces stay visible before they go back, in ms. */
const SHOW_WRONG = 900;
/** Texts that are wider, in em, get broad tiles. */
const NARROW = 2;

/**
 * Pieces in a tray, and the targets they go to. A piece is dragged, or tapped: then it goes to its target at once if
 * there is no choice, and else waits for a tap on one. A tap on a piece that lies in a target takes it back.
 */
export class Placing implements Input {
  readonly view = element('div', 'supply');
  readonly field?: HTMLElement;
  readonly overlay?: HTMLElement;
  private readonly language: Language;
  private readonly layout: Layout;
  private readonly spots: Spot[];
  private readonly tray: Piece[];
  private readonly check?: HTMLButtonElement;
  private picked?: Piece;
  private isLocked = false;

  constructor(
    question: Question,
    private readonly host: Pick<Host, 'language' | 'sound'>,
    private readonly clock: Clock,
    private readonly give: (value: string) => void,
  ) {
    const language = (this.language = host.language);
    const {pieces, targets, solution, supply} = (this.layout = layOut(question));
    this.spots = solution.map((_, i) => {
      const label = (targets?.[i]?.label ?? placeNumber(i + 1))[language];
      const spot: Spot = new Spot(label, () => this.tapSpot(spot), targets?.[i]);
      return spot;
    });
    const board = element('div', targets ? 'board' : 'boxes', ...this.spots.map(({view}) => view));
    if (targets) this.overlay = board;
    else this.field = board;
    for (const parent of [this.view, board]) {
      parent.classList.toggle('broad', fitFaces(parent, pieces, language) > NARROW);
      parent.classList.toggle(
        'pictures',
        pieces.some(({show}) => show),
      );
    }

    this.tray = pieces.map(option => this.makePiece(option));
    this.view.append(...this.tray.map(({view}) => view));
    if (supply === 'sum') {
      this.check = button('key check', texts.check[language], () => this.judge(), drawing('', checkGlyph));
      this.view.append(this.check);
    }
    this.view.dataset.count = String(this.view.childElementCount);
    this.refresh();
  }

  private get board() {
    return (this.overlay ?? this.field)!;
  }

  refuse() {
    const {supply, solution} = this.layout;
    replay(this.board, 'wrong');
    if (this.check) this.check.disabled = true;
    // The child corrects a total by adding or removing pieces.
    if (supply === 'sum') return;
    this.isLocked = true;
    this.clock.after(SHOW_WRONG, () => {
      for (const [i, spot] of this.spots.entries()) {
        const wanted = [...solution[i]!];
        for (const piece of spot.pieces) {
          const place = wanted.indexOf(piece.option.value);
          if (place < 0) spot.remove(piece);
          else wanted.splice(place, 1);
        }
      }
      this.isLocked = false;
      this.refresh();
    });
  }
  reveal(answer: string) {
    const {solution, pieces} = this.layout;
    this.isLocked = true;
    // A right total stays as the child has composed it.
    if (this.read() !== answer) {
      for (const [i, spot] of this.spots.entries()) {
        for (const piece of spot.pieces) spot.remove(piece);
        const options = solution[i]!.flatMap(value => pieces.filter(option => option.value === value));
        for (const option of options) spot.add(this.makePiece(option));
      }
    }
    this.refresh();
    this.view.classList.add('settled');
    this.board.classList.add('right');
    for (const part of [this.view, this.board]) part.inert = true;
    const last = this.spots.findLast(spot => spot.pieces.length)?.view;
    last?.append(tick());
    return last;
  }

  private makePiece(option: Option): Piece {
    const view = element('button', option.show ? 'piece' : 'piece tile', faceOf(option, this.language));
    view.type = 'button';
    view.setAttribute('aria-label', nameOf(option, this.language));
    const cancelDrag = makeDraggable(view, {
      lift: () => this.lift(piece),
      move: to => this.hover(this.spotAt(to)),
      drop: at => this.drop(piece, at),
      tap: () => this.tapPiece(piece),
    });
    const piece: Piece = {option, view, cancelDrag};
    return piece;
  }
  private spotOf(piece: Piece) {
    return this.spots.find(spot => spot.pieces.includes(piece));
  }
  private spotAt(point: Point) {
    const near = this.spots.map(spot => ({spot, distance: spot.distanceTo(point)}));
    return near.filter(({distance}) => distance <= REACH).toSorted((a, b) => a.distance - b.distance)[0]?.spot;
  }
  private hover(over?: Spot) {
    for (const spot of this.spots) spot.view.classList.toggle('over', spot === over);
  }

  /** Pointer events also reach a used piece, although it is disabled, and a held one after the game is paused. */
  private canMove({view}: Piece) {
    return !this.isLocked && this.clock.isRunning && !view.classList.contains('used');
  }

  private lift(piece: Piece) {
    if (!this.canMove(piece)) return undefined;
    const {option, view} = piece;
    const ghost = element('div', `${view.className} ghost`, faceOf(option, this.language));
    view.classList.add('lifted');
    this.view.append(ghost);
    return ghost;
  }
  private drop(piece: Piece, at?: Point) {
    piece.view.classList.remove('lifted');
    this.hover();
    if (at) this.move(piece, this.spotAt(at));
  }
  private tapPiece(piece: Piece) {
    if (this.isLocked) return;
    const from = this.spotOf(piece);
    if (from) {
      if (this.picked) this.tapSpot(from);
      else this.move(piece);
      return;
    }
    // The boxes of a field fill from the left, as a number is written.
    const only = this.field ? this.spots.find(spot => !spot.isFull) : this.spots.length === 1 && this.spots[0];
    if (only) {
      this.move(piece, only);
      return;
    }
    this.host.sound('click');
    this.pick(this.picked === piece ? undefined : piece);
  }
  private tapSpot(spot: Spot) {
    if (this.picked) this.move(this.picked, spot);
    else if (!this.isLocked) replay(this.view, 'beckoning');
  }
  private pick(piece?: Piece) {
    this.picked = piece;
    this.board.classList.toggle('waiting', Boolean(piece));
    for (const other of this.tray) other.view.setAttribute('aria-pressed', String(other === piece));
  }

  /** Without a target the piece goes back to the tray. */
  private move(piece: Piece, to?: Spot) {
    const from = this.spotOf(piece);
    if (!this.canMove(piece) || from === to || (to && !to.takesMore)) return;
    const {supply, solution} = this.layout;
    const hadFocus = document.activeElement === piece.view;
    from?.remove(piece);
    to?.add(this.makePiece(piece.option));
    this.host.sound('click');
    this.refresh();
    // A removed or disabled button loses the focus, and a keyboard would start again at the top of the page.
    if (hadFocus && (from || supply === 'once')) {
      this.view.querySelector<HTMLElement>('button.piece:enabled')?.focus({preventScroll: true});
    }
    const placed = this.spots.flatMap(spot => spot.pieces).length;
    if (supply !== 'sum' && placed === solution.flat().length) this.judge();
  }
  private refresh() {
    const placed = this.spots.flatMap(spot => spot.values);
    this.pick();
    this.board.classList.remove('wrong');
    if (this.check) this.check.disabled = !placed.length;
    if (this.layout.supply !== 'once') return;
    for (const {option, view} of this.tray) {
      view.classList.toggle('used', placed.includes(option.value));
      view.toggleAttribute('disabled', placed.includes(option.value));
    }
  }
  private read() {
    const placed = this.spots.map(spot => spot.values);
    return this.field ? placed.flat().join('') : readBoard(this.layout.supply, placed);
  }
  private judge() {
    if (!this.isLocked) this.give(this.read());
  }
}
