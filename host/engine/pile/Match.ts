import {friends} from '../../../content/art/cast';
import {Random} from '../../../content/questions/Random';
import type {ByLanguage, Play} from '../../../content/questions/types';
import {drawing, element} from '../kit/dom';
import {Figure} from '../kit/Figure';
import {Frame} from '../kit/Frame';
import type {Answer, Host, Result} from '../kit/Host';
import {lookOf} from '../kit/looks';
import {type Outcome, resultOf} from '../kit/results';
import {sparks} from '../kit/sparks';
import {duelSummary, texts} from '../kit/texts';
import {HeapStars} from './HeapStars';
import {after, chooseMove, isOver, layHeaps, type Move, sum} from './rules';
import {kingPicture, Tray} from './Tray';

/** A star for each heap won. */
const ROUNDS = 3;
/** In ms. */
const pause = {thinking: 900, pointing: 500, taking: 850, cheering: 2200};

type Side = 'player' | 'rival';

/** Two players take melons in turn; who gets the last one wins the heap. */
export class Match {
  readonly frame: Frame;
  /** There are no questions. */
  readonly answers: Answer[] = [];
  private hasBegun = false;
  private outcomes: Outcome[] = [];
  private heaps: number[] = [];
  private trays: Tray[] = [];
  private readonly random = new Random(Math.floor(Math.random() * 1e9));
  private readonly figures: Record<Side, Figure>;
  /** In a duel, the rival's level instead of the child's. */
  private readonly level: number;
  private readonly stars = new HeapStars(ROUNDS);
  private readonly table = element('div', 'trays');
  /** Placed on the head of the heap's winner. */
  private readonly king = drawing('king', kingPicture);

  constructor(
    parent: HTMLElement,
    private readonly play: Play,
    private readonly host: Host,
    again: () => void,
  ) {
    const others = friends.filter(who => who !== 'rabbit');
    const other = lookOf(host.skin).rival ?? others[host.level % others.length]!;
    this.level = play.rival ?? host.level;
    this.figures = {player: new Figure('rabbit'), rival: new Figure(other)};
    this.figures.rival.speakTo('left');
    const {player, rival} = this.figures;
    player.view.classList.add('player');
    rival.view.classList.add('rival');
    this.frame = new Frame(parent, this, host, again, {
      kind: 'pile',
      above: this.stars.view,
      content: [player.view, rival.view, this.table],
    });
    this.layOut();
  }

  isUnderWay() {
    return this.hasBegun;
  }
  private get won() {
    return this.outcomes.filter(({right}) => right).length;
  }
  /** A duel ends when one side has most of the heaps. */
  private get isDecided() {
    const {length} = this.outcomes;
    return length === ROUNDS || (Boolean(this.play.rival) && Math.max(this.won, length - this.won) > ROUNDS / 2);
  }

  result(): Result {
    const result = resultOf({
      level: this.host.level,
      questionCount: this.play.rival && this.isDecided ? this.outcomes.length : ROUNDS,
      outcomes: this.outcomes,
      seconds: this.frame.clock.now / 1000,
      goal: [1, 2, 3],
    });
    if (!this.play.rival || !this.isDecided) return result;
    return this.won > ROUNDS / 2 ? {...result, rank: 1} : {...result, star: 1, rank: 2};
  }
  summary({star, rank}: Result): ByLanguage {
    if (rank) return duelSummary(this.won, this.outcomes.length - this.won);
    if (star === ROUNDS) return texts.allHeaps;
    return this.play.heaps === 2 ? texts.tipForTwo : texts.tip;
  }
  playOut(star: number) {
    this.outcomes = Array.from({length: ROUNDS}, (_, i) => ({right: i < star, retried: false}));
    this.frame.finish();
  }

  private layOut() {
    this.king.remove();
    const round = this.outcomes.length;
    const begins: Side = round % 2 ? 'rival' : 'player';
    const count = this.play.heaps ?? 1;
    this.heaps = layHeaps(count, this.level, begins === 'rival', this.random);
    this.trays = this.heaps.map(
      (size, heap) => new Tray(size, this.host.language, taken => this.take('player', {heap, count: taken})),
    );
    this.table.className = count === 2 ? 'trays two' : 'trays';
    const rows = this.heaps.map(size => Math.ceil(size / 4));
    this.table.style.setProperty('--rows', String(sum(rows)));
    this.table.style.setProperty('--tallest', String(Math.max(...rows)));
    this.table.replaceChildren(...this.trays.map(({view}) => view));
    this.crownLast();
    this.say(begins, 'happy', this.isTaught ? texts.howToTake : texts.iBegin);
    this.say(begins === 'rival' ? 'player' : 'rival', 'happy');
    if (begins === 'player') this.open();
    else this.frame.clock.after(pause.thinking, () => this.answer());
  }

  /** The rules are explained at the very first heaps. */
  private get isTaught() {
    return this.level === 1 && this.outcomes.length === 0;
  }
  private open() {
    for (const tray of this.trays) tray.open(true);
  }

  private answer() {
    const {clock} = this.frame;
    this.say('rival', 'think', texts.thinking);
    const move = chooseMove(this.heaps, this.level, this.random);
    clock.after(pause.thinking, () => {
      this.trays[move.heap]!.lift(move.count);
      clock.after(pause.pointing, () => this.take('rival', move));
    });
  }

  private take(side: Side, move: Move) {
    this.hasBegun = true;
    for (const tray of this.trays) tray.open(false);
    const other = side === 'player' ? 'rival' : 'player';
    this.trays[move.heap]!.take(move.count, this.figures[side].view);
    this.heaps = after(this.heaps, move);
    this.host.sound(side === 'player' ? 'right_02' : 'click');
    this.figures[side].pose('joy', `+${move.count}`);
    this.say(other, 'think');
    this.crownLast();
    this.frame.clock.after(pause.taking, () => {
      if (isOver(this.heaps)) {
        this.settle(side, other);
      } else if (side === 'player') {
        this.answer();
      } else {
        this.say('rival', 'happy');
        this.say('player', 'think', this.isTaught ? texts.howToWin : texts.myTurn);
        this.open();
      }
    });
  }

  private settle(winner: Side, loser: Side) {
    const won = winner === 'player';
    this.stars.mark(this.outcomes.length, won);
    this.outcomes.push({right: won, retried: false});
    this.host.sound(won ? 'right_01' : 'wrong_01');
    this.figures[winner].view.append(this.king);
    if (won) this.figures[winner].view.append(sparks(14, 120));
    this.say(winner, 'joy', texts.gotTheLast);
    this.say(loser, 'comfort');
    this.frame.clock.after(pause.cheering, () => {
      if (this.isDecided) this.frame.finish();
      else this.layOut();
    });
  }

  /** When only one heap is left, marks its last melon, which decides the game. */
  private crownLast() {
    const left = this.trays.filter((_, heap) => this.heaps[heap]);
    if (left.length === 1) left[0]!.crown();
  }
  private say(side: Side, pose: Parameters<Figure['pose']>[0], words?: ByLanguage) {
    this.figures[side].pose(pose, words?.[this.host.language]);
  }
}
