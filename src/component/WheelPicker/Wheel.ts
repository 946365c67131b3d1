import {clamp} from 'es-toolkit';
import {Animated, Easing, type GestureResponderEvent, type GestureResponderHandlers} from 'react-native';
import {landingRow, resist, turnDuration} from './motion';

type WheelSettings = {
  count: number;
  rowHeight: number;
  onTurn: (row: number) => void;
  onSettle: (row: number) => void;
};

/** A touch that moves less than this many points is a tap. */
const TAP_SLOP = 6;
/** The speed of a drag is measured over its last milliseconds. */
const RECENT = 100;

type Point = {y: number; time: number};
const pointOf = ({nativeEvent}: GestureResponderEvent): Point => ({y: nativeEvent.pageY, time: Date.now()});

/** The state of a picker: its position in rows, and the touches that change it. */
export class Wheel {
  readonly position: Animated.Value;
  /** The current row, or the one to which the wheel is turning; -1 until a wheel without a selection is turned. */
  private target: number;
  private now: number;
  /** Positions of wheel (`from`) and finger (`y`) at the start of the touch, and the finger's recent positions. */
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
    // Runs in the capture phase, before a row reports that it is touched.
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

  /** Stores the row under the finger. Returns false, so that the wheel gets the touch. */
  touch(row: number | undefined) {
    this.touchedRow = row;
    return false;
  }

  readonly turnBy = (rows: number) => this.turnTo(this.target + rows);

  /** Moves to a row that the app has selected, without calling the callbacks. */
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
      // The native driver would report the position too late for a finger that stops the turning wheel.
      useNativeDriver: false,
    }).start(({finished}) => finished && this.settings.current.onSettle(row));
  }
}
