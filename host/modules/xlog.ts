// Writes the app's log files. A phone keeps unwritten lines in mapped memory, which outlives the app. Here they go to
// local storage when the app's page ends.
import {groupBy} from 'es-toolkit';
import {device} from '../libraries/device';
import * as files from '../libraries/files';

type Line = {at: number; level: string; text: string};

/** In ms. Lines are written together, so that logging does not slow the app down. */
const WRITE_AFTER = 30_000;
const KEPT_DAYS = 10;
const LEFT_OVER = 'phone/log';

const two = (value: number) => String(value).padStart(2, '0');
const dayOf = (date: Date) => `${date.getFullYear()}${two(date.getMonth() + 1)}${two(date.getDate())}`;
const render = ({at, level, text}: Line) =>
  `[${level.toUpperCase()}][${new Date(at).toTimeString().slice(0, 8)}] ${text}\n`;

/** In order. A line is removed after it has been written to its file. */
let waiting: Line[] = [];
let target: {folder: string; prefix: string} | undefined;
let newestFile = '';
let timer: ReturnType<typeof setTimeout> | undefined;
let writing = Promise.resolve();

async function dropOldFiles(folder: string, prefix: string) {
  const names = (await files.list(folder)).filter(name => name.startsWith(prefix));
  for (const name of names.slice(0, -KEPT_DAYS)) await files.remove(`${folder}/${name}`);
}

async function writeFiles() {
  const lines = waiting.slice();
  if (!target || lines.length === 0) return;
  const {folder, prefix} = target;
  const days = groupBy(lines, ({at}) => dayOf(new Date(at)));
  for (const [day, ofDay] of Object.entries(days)) {
    const file = `${folder}/${prefix}_${day}.xlog`;
    await files.append(file, new TextEncoder().encode(ofDay.map(render).join('')));
    if (file !== newestFile) await dropOldFiles(folder, prefix);
    newestFile = file;
  }
}

/** On a full phone the lines are lost, and the app goes on. */
async function writeBatch() {
  const count = waiting.length;
  await writeFiles().catch(error => device.note(`log lines are lost: ${error}`));
  waiting = waiting.slice(count);
}

/** One batch after the other. */
function flush() {
  clearTimeout(timer);
  timer = undefined;
  writing = writing.then(writeBatch);
  return writing;
}

function keepForNextStart() {
  if (waiting.length > 0) localStorage.setItem(LEFT_OVER, JSON.stringify(waiting));
}

export const xlog = {
  async openAppender(folder: string, prefix: string) {
    target = {folder, prefix};
    const leftOver = localStorage.getItem(LEFT_OVER);
    if (leftOver) waiting.unshift(...JSON.parse(leftOver));
    localStorage.removeItem(LEFT_OVER);
    globalThis.addEventListener('pagehide', keepForNextStart);
  },
  write(level: string, text: string) {
    waiting.push({at: Date.now(), level, text});
    if (target) timer ??= setTimeout(flush, WRITE_AFTER);
  },
  appenderFlush: async (_synchronous: boolean) => flush(),
};
