// Simple signs in a box of 24 units. `line` is drawn with a round pen of `PEN` units, `solid` is filled and has its
// corners rounded by a thin line of its own colour. Path commands are M L H V C Q Z in capitals only.

type GlyphPaths = {line?: string; solid?: string};

export const PEN = 2.6;
export const ROUNDING = 1.6;

const round = (value: number) => Math.round(value * 100) / 100;

/** Part of a circle, clockwise; angles in degrees from 12 o'clock. */
function arc(x: number, y: number, radius: number, from = 0, to = 360) {
  const parts = Math.ceil(Math.abs(to - from) / 90);
  const step = ((to - from) / parts) * (Math.PI / 180);
  const pull = (4 / 3) * Math.tan(step / 4) * radius;
  const at = (angle: number, ahead: number) =>
    [
      x + radius * Math.sin(angle) + ahead * Math.cos(angle),
      y - radius * Math.cos(angle) + ahead * Math.sin(angle),
    ].map(round);
  let angle = from * (Math.PI / 180);
  let path = `M${at(angle, 0).join(' ')}`;
  for (let part = 0; part < parts; part++, angle += step) {
    path += `C${[at(angle, pull), at(angle + step, -pull), at(angle + step, 0)].flat().join(' ')}`;
  }
  return path;
}
/** Lines that point away from a middle. */
const rays = (x: number, y: number, from: number, to: number, count: number) =>
  Array.from({length: count}, (_, i) => {
    const angle = (i / count) * 2 * Math.PI;
    const at = (radius: number) => `${round(x + radius * Math.sin(angle))} ${round(y - radius * Math.cos(angle))}`;
    return `M${at(from)}L${at(to)}`;
  }).join('');
/** With a round pen, a line without length is a dot. */
const dot = (x: number, y: number) => `M${x} ${y}H${x + 0.01}`;

const star = 'M12 3.6L14.6 9L20.5 9.8L16.2 13.9L17.3 19.8L12 16.9L6.7 19.8L7.8 13.9L3.5 9.8L9.4 9Z';
const heart =
  'M12 19.5C5.5 14.8 3.8 11.9 3.8 9C3.8 6.4 5.7 4.7 7.9 4.7C9.7 4.7 11.2 5.7 12 7.3C12.8 5.7 14.3 4.7 16.1 4.7C18.3 4.7 20.2 6.4 20.2 9C20.2 11.9 18.5 14.8 12 19.5Z';
const thumb =
  'M8.5 11L12.2 4.4C14.2 4.2 15.2 5.6 14.9 7.4L14.4 9.8H18C19.5 9.8 20.4 11 20.1 12.4L18.9 17.6C18.6 18.9 17.7 19.6 16.5 19.6H8.5Z';
const speaker = 'M3.8 9.6H7L11.4 5.8V18.2L7 14.4H3.8Z';
const sheet = 'M6 4H14.5L18.5 8V20H6Z';
const box = 'M4.5 5H19.5V19H4.5Z';

const table = {
  // Arrows and buttons
  back: {line: 'M14.8 4.8L7.8 12L14.8 19.2'},
  right: {line: 'M9.2 4.8L16.2 12L9.2 19.2'},
  down: {line: 'M4.8 9L12 16L19.2 9'},
  up: {line: 'M4.8 15L12 8L19.2 15'},
  triangle: {solid: 'M6 8.6H18L12 16Z'},
  close: {line: 'M5.8 5.8L18.2 18.2M18.2 5.8L5.8 18.2'},
  tick: {line: 'M4.8 12.6L9.8 17.5L19.2 7'},
  plus: {line: 'M12 4.8V19.2M4.8 12H19.2'},
  minus: {line: 'M4.8 12H19.2'},
  divide: {line: 'M4.8 12H19.2', solid: arc(12, 6.2, 1.2) + arc(12, 17.8, 1.2)},
  equals: {line: 'M4.8 8.8H19.2M4.8 15.2H19.2'},
  openRound: {line: 'M14.4 3.6C9 8.2 9 15.8 14.4 20.4'},
  closeRound: {line: 'M9.6 3.6C15 8.2 15 15.8 9.6 20.4'},
  openSquare: {line: 'M14.6 4H9.4V20H14.6'},
  closeSquare: {line: 'M9.4 4H14.6V20H9.4'},
  fraction: {line: 'M9.2 3.6H14.8V8.2H9.2ZM4.8 12H19.2M9.2 15.8H14.8V20.4H9.2Z'},
  refresh: {line: `${arc(12, 12, 7.5, 110, 420)}M19.2 3.8V8.6H14.4`},
  loading: {line: arc(12, 12, 8.5, 30, 330)},
  list: {line: `M9.5 6H19.5M9.5 12H19.5M9.5 18H19.5${dot(4.8, 6)}${dot(4.8, 12)}${dot(4.8, 18)}`},
  dots: {line: dot(5, 12) + dot(12, 12) + dot(19, 12)},
  home: {line: 'M3.6 11.4L12 4.2L20.4 11.4', solid: 'M6.8 12.4L12 8L17.2 12.4V19.2H6.8Z'},
  search: {line: `${arc(10.5, 10.5, 6.2)}M15.2 15.2L20 20`},
  scan: {line: 'M3.8 8.4V3.8H8.4M15.6 3.8H20.2V8.4M20.2 15.6V20.2H15.6M8.4 20.2H3.8V15.6M7.5 12H16.5'},
  share: {line: 'M12 14.5V4.2M7.8 8L12 3.9L16.2 8M4.6 12.5V19.6H19.4V12.5'},
  pencil: {line: 'M4.6 19.4L5.6 14.9L15.3 5.2L18.8 8.7L9.1 18.4Z'},
  bin: {line: 'M4.5 7H19.5M9.3 6.8V4.2H14.7V6.8M6.8 7L7.8 19.8H16.2L17.2 7'},
  backspace: {line: 'M8.8 5.8H20.2V18.2H8.8L3.6 12ZM12 9.9L16.2 14.1M16.2 9.9L12 14.1'},
  gear: {line: arc(12, 12, 5.2) + rays(12, 12, 7, 9, 8)},
  // States
  star: {solid: star},
  starLine: {line: star},
  heart: {solid: heart},
  heartLine: {line: heart},
  thumb: {solid: `${thumb}M3.8 11H5.6V19.6H3.8Z`},
  thumbLine: {line: `${thumb}M4.4 11.6V19`},
  lock: {line: 'M8 11V8C8 5.5 9.7 3.9 12 3.9C14.3 3.9 16 5.5 16 8V11', solid: 'M5.6 11.4H18.4V19.6H5.6Z'},
  ring: {line: arc(12, 12, 8)},
  dot: {solid: arc(12, 12, 8)},
  radio: {line: arc(12, 12, 8.6), solid: arc(12, 12, 3.4)},
  question: {line: `M8 8.6C8 3.4 16 3.4 16 8.6C16 11.9 12 11.6 12 14.8${dot(12, 19.4)}`},
  warning: {line: `M12 4.4L20.6 19.2H3.4ZM12 10.2V13.4${dot(12, 16.2)}`},
  flag: {line: 'M6 20.4V4', solid: 'M6.4 4.8H18.2L15.6 8.8L18.2 12.8H6.4Z'},
  pin: {
    line: 'M12 20C7.4 15.3 5.7 12.7 5.7 10C5.7 6.5 8.5 3.9 12 3.9C15.5 3.9 18.3 6.5 18.3 10C18.3 12.7 16.6 15.3 12 20Z',
    solid: arc(12, 10, 1.6),
  },
  noWifi: {line: `M3.6 9.8Q12 3 20.4 9.8M7.4 13.8Q12 10 16.6 13.8${dot(12, 18)}M5 20L19 4`},
  // Media
  play: {solid: 'M7.8 5L18.8 12L7.8 19Z'},
  playRing: {line: arc(12, 12, 9.6), solid: 'M10.2 8.8L15.2 12L10.2 15.2Z'},
  pause: {solid: 'M6.8 5.2H9.2V18.8H6.8ZM14.8 5.2H17.2V18.8H14.8Z'},
  next: {line: 'M18.8 5.6V18.4', solid: 'M5.6 5.6L14.6 12L5.6 18.4Z'},
  sound: {line: 'M15 9Q17 12 15 15M18 6.2Q22 12 18 17.8', solid: speaker},
  mute: {line: 'M15.4 9.4L20.6 14.6M20.6 9.4L15.4 14.6', solid: speaker},
  photo: {line: `${box}M5 16.5L9.5 11.8L13 15.4L15.2 13.2L19 17`, solid: arc(15.3, 9, 0.9)},
  // Things
  clock: {line: `${arc(12, 12, 8.2)}M12 7.4V12L15 14`},
  stopwatch: {line: `${arc(12, 13.4, 7)}M12 9.6V13.4M9.6 3.2H14.4M18.4 6.2L19.2 7`},
  mail: {line: 'M3.8 6H20.2V18H3.8ZM4.4 7L12 13L19.6 7'},
  chat: {solid: 'M4.4 5.2H19.6V15.6H12L8 19.6V15.6H4.4Z'},
  sheet: {line: `${sheet}M9.5 11.2H15M9.5 15.4H15`},
  book: {line: 'M12 6.8C10 5 7 4.6 3.8 5V18C7 17.6 10 18 12 19.6C14 18 17 17.6 20.2 18V5C17 4.6 14 5 12 6.8ZM12 7V19'},
  chart: {line: 'M5.5 19V13M12 19V5M18.5 19V9.5'},
  medal: {line: 'M8.4 13.8L6.8 20.4L12 17.8L17.2 20.4L15.6 13.8', solid: arc(12, 9, 5.6)},
  user: {solid: `${arc(12, 8, 3.8)}M4.8 19.6C4.8 15.6 7.8 14 12 14C16.2 14 19.2 15.6 19.2 19.6Z`},
  bulb: {
    line: 'M9.6 16.4C9.6 13.9 6.4 12.9 6.4 9.2C6.4 6 8.8 3.8 12 3.8C15.2 3.8 17.6 6 17.6 9.2C17.6 12.9 14.4 13.9 14.4 16.4ZM10.4 20.2H13.6',
  },
  bell: {
    line: 'M6 16.6C7.2 15 6.6 12.8 6.9 10.2C7.2 6.8 9 4.6 12 4.6C15 4.6 16.8 6.8 17.1 10.2C17.4 12.8 16.8 15 18 16.6ZM10.6 20H13.4',
  },
  gift: {
    line: 'M4.2 8.4H19.8V12H4.2ZM5.8 12V19.8H18.2V12M12 8.4V19.8M12 8C10.4 3.2 5.8 4 7.6 8M12 8C13.6 3.2 18.2 4 16.4 8',
  },
  hanger: {
    line: 'M12 10.6V9.4C14 8.8 14.4 6.8 13.3 5.5C12.1 4.2 9.9 4.8 9.6 6.8M12 10.6L20.6 16.4C21.4 17.4 20.8 18.6 19.6 18.6H4.4C3.2 18.6 2.6 17.4 3.4 16.4Z',
  },
  sofa: {line: 'M6.4 11V6.2H17.6V11M3.8 10.6V18H20.2V10.6M6.6 14H17.4M6 18V19.8M18 18V19.8'},
  compass: {line: arc(12, 12, 8.4), solid: 'M15.4 8.6L13.2 13.2L8.6 15.4L10.8 10.8Z'},
  trophy: {
    line: 'M7 6H4.2C4.2 9.4 5.4 11 7.8 11.4M17 6H19.8C19.8 9.4 18.6 11 16.2 11.4M12 14.5V19.4M8.4 19.8H15.6',
    solid: 'M7.4 4.4H16.6C16.6 10.6 15.2 14 12 14C8.8 14 7.4 10.6 7.4 4.4Z',
  },
  puzzle: {
    solid:
      'M4.6 8.4H9C7.2 5.4 8.6 3.6 10.6 3.6C12.6 3.6 14 5.4 12.2 8.4H16.4V12.4C19.4 10.6 21 12 21 14C21 16 19.4 17.4 16.4 15.6V20H4.6Z',
  },
  hat: {solid: 'M7.4 14L8.6 6.4H15.4L16.6 14ZM3.6 15.2H20.4V17H3.6Z'},
} satisfies Record<string, GlyphPaths>;

export type GlyphName = keyof typeof table;
export const glyphs: Record<GlyphName, GlyphPaths> = table;
