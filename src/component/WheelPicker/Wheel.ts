import {clamp} from 'es-toolkit';
import {Animated, Easing, type GestureResponderEvent, type GestureResponderHandlers} from 'react-native';
import {landingRow, resist, turnDuration} from './motion';

export type WheelSettings = {
  count: number;
  rowHeight: number;
  onTurn: (row: number) => void;
  onSettle: (row: number) => void;
};

/** Points that a finger may move and still tap. */
const TAP_SLOP = 6;
/** The last milliseconds of a drag, which make its speed. */
const RECENT = 100;

type Point = {y: number; time: number};
const pointOf = ({nativeEvent}: GestureResponderEvent): Point => ({y: nativeEvent.pageY, time: Date.now()});

/** What turns a picker: its position in rows, and the touches that change it. */
export class Wheel {
  readonly position: Animated.Value;
  /** The row that it stands on or turns to; -1 until a wheel without a selection is first turned. */
  private target: number;
  private now: number;
  /** Where wheel and finger were when they met, and where the finger has been of late. */
  private drag = {from: 0, y: 0, trail: [] as Point[], isTap: true};
  private touchedRow: number | undefined;

  constructor(
    row: number,
    private readonly settings: {readonly current: WheelSettings},
  ) {
    this.target = this.now = row;
    this.position = new Animated.Value(row);
    this.position.addListener(({value}) => (this.now = value));
  }

  readonly handlers: GestureResponderHandlers = {
    // Asked on the way down to the rows, before one of them says that it is touched.
    onStartShouldSetResponderCapture: () => this.touch(undefined),
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: event => {
      const point = pointOf(event);
      this.stop();
      this.drag = {from: this.now, y: point.y, trail: [point], isTap: true};
      // Keeps Android's scroll views from taking the drag.
      return true;
    },
    onResponderMove: event => this.follow(pointOf(event)),
    onResponderRelease: event => this.release(pointOf(event)),
    onResponderTerminate: () => this.turnTo(Math.round(this.now)),
  };

  /** Notes the row under the finger, and leaves the touch to the wheel. */
  touch(row: number | undefined) {
    this.touchedRow = row;
    return false;
  }

  readonly turnBy = (rows: number) => this.turnTo(this.target + rows);

  /** Goes to a row that the program has chosen: nobody is told. */
  show(row: number) {
    if (row === this.target) return;
    this.target = row;
    this.position.setValue(row);
  }

  stop() {
    this.position.stopAnimation();
  }

  private follow(point: Point) {
    const {count, rowHeight} = this.settings.current;
    const {from, y, trail, isTap} = this.drag;
    const recent = trail.filter(({time}) => point.time - time <= RECENT);
    this.drag = {from, y, trail: [...recent, point], isTap: isTap && Math.abs(y - point.y) < TAP_SLOP};
    this.position.setValue(resist(from + (y - point.y) / rowHeight, Math.min(from, 0), Math.max(from, count - 1)));
  }

  private release(point: Point) {
    this.follow(point);
    const {count, rowHeight} = this.settings.current;
    const {trail, isTap} = this.drag;
    const {y, time} = trail[0]!;
    const speed = point.time > time ? (y - point.y) / rowHeight / (point.time - time) : 0;
    this.turnTo(isTap ? (this.touchedRow ?? Math.round(this.now)) : landingRow(this.now, speed, count));
  }

  private turnTo(wanted: number) {
    const row = clamp(wanted, 0, this.settings.current.count - 1);
    this.target = row;
    this.settings.current.onTurn(row);
    Animated.timing(this.position, {
      toValue: row,
      duration: turnDuration(row - this.now),
      easing: Easing.out(Easing.cubic),
      // A finger that catches the turning wheel has to know at once where it is.
      useNativeDriver: false,
    }).start(({finished}) => finished && this.settings.current.onSettle(row));
  }
}
