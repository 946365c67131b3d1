// What the phone shows until the app runs.
import {type Mood, type Who, cast} from './cast';
import {g, type N} from './kit';
import {day} from './scenes';
import {title} from './title';

type Place = {who: Who; mood: Mood; x: number; y: number; size: number; arms: [number, number]; tilt?: number};
/** `x` and `y`: where the feet stand. */
const stand = ({who, mood, x, y, size, arms: [left, right], tilt}: Place): N =>
  g(0, 0, [cast(who, mood, left, right, tilt)], {x0: x - 60 * size, y0: y - 181 * size, sc: size});

const together: Place[] = [
  {who: 'blue', mood: 'happy', x: 104, y: 556, size: 0.92, arms: [130, 30], tilt: -6},
  {who: 'orange', mood: 'happy', x: 272, y: 556, size: 0.92, arms: [30, 130], tilt: 6},
  {who: 'green', mood: 'joy', x: 66, y: 632, size: 0.96, arms: [40, 25], tilt: -4},
  {who: 'red', mood: 'joy', x: 308, y: 630, size: 0.96, arms: [25, 40], tilt: 4},
  {who: 'rabbit', mood: 'joy', x: 187, y: 648, size: 1.25, arms: [28, 150], tilt: 3},
];
const inLine: Place[] = [
  {who: 'blue', mood: 'happy', x: 182, y: 520, size: 1.15, arms: [135, 30], tilt: -5},
  {who: 'orange', mood: 'happy', x: 842, y: 520, size: 1.15, arms: [30, 135], tilt: 5},
  {who: 'green', mood: 'joy', x: 338, y: 556, size: 1.25, arms: [40, 25], tilt: -4},
  {who: 'red', mood: 'joy', x: 686, y: 556, size: 1.25, arms: [25, 40], tilt: 4},
  {who: 'rabbit', mood: 'joy', x: 512, y: 584, size: 1.75, arms: [28, 150], tilt: 3},
];

export const launchUpright = (name: string): N[] => [
  ...day(375, 812, 0.62),
  ...title(name, 187.5, 190, {width: 310, most: 84}),
  ...together.map(stand),
];
export const launchWide = (name: string): N[] => [
  ...day(1024, 640, 0.62),
  ...title(name, 512, 166, {width: 620, most: 106}),
  ...inLine.map(stand),
];
