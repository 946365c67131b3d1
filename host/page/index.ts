// Entry of the device page: holds the device, runs the app in a frame inside it, and renders both after every change.
import {systemSheets} from './cameraControls';
import {chatSheet} from './chatSheet';
import {ageCourses, changeDevice, eraseAll} from './data';
import {Device, layouts, type Layout, type Settings} from './Device';
import {makePanel, type Choice} from './panel';
import {drawPhone} from './phone';

const query = new URLSearchParams(location.search);
const layout = () => (Object.keys(layouts) as Layout[]).find(name => name === query.get('layout')) ?? 'phone';
/** `size=412x915`: another size, in the upright position. */
const [width, height] = (query.get('size') ?? '').split('x').map(Number);
const build: Settings['build'] = query.get('build') === 'en' ? 'en' : 'zh';
const platform = (['ios', 'harmony'] as const).find(name => name === query.get('platform')) ?? 'android';

let frame: HTMLIFrameElement | undefined;
const device = new Device(
  () => frame?.contentWindow ?? null,
  {...layouts[layout()], ...(width && height && {width, height}), build, platform},
  draw,
);

/** Removing the frame ends the app at once, as when its process is killed. */
function close() {
  frame?.remove();
  frame = undefined;
}
/** Each start is a new document: clean modules, kept storage. */
function start() {
  close();
  device.start();
  // Another tab may have used the data with another device.
  changeDevice(device.settings);
  const gallery = query.get('gallery');
  frame = Object.assign(document.createElement('iframe'), {
    id: 'app',
    title: 'App',
    allow: 'autoplay',
    src: gallery ? `app.html?${new URLSearchParams({gallery})}` : 'app.html',
  });
  document.querySelector('#screen')!.prepend(frame);
}

/** Another device or another build. The address keeps it for a reload of the page. */
function choose(choice: Choice) {
  for (const [name, value] of Object.entries(choice)) query.set(name, value);
  if (choice.layout) query.delete('size');
  history.replaceState(null, '', `?${query}`);
  close();
  Object.assign(device.settings, choice.layout && layouts[choice.layout], choice.build && {build: choice.build});
  start();
}

async function erase() {
  device.exit();
  await eraseAll();
  device.log.length = 0;
  device.events.length = 0;
  device.settings.camera = 'unasked';
  start();
}

async function restartWithOldCourses() {
  device.exit();
  await ageCourses();
  start();
}

const drawPanel =
  query.get('panel') === '0' ? undefined : makePanel(device, {layout, start, choose, erase, restartWithOldCourses});
const sheets = [...(['weChat', 'qq'] as const).map(app => chatSheet(device, app)), systemSheets(device)];
function draw() {
  if (!device.running) close();
  drawPhone(device);
  for (const sheet of sheets) sheet.draw();
  drawPanel?.();
}

Object.assign(window, {device});
document.querySelector<HTMLButtonElement>('#closed button')!.onclick = start;
window.addEventListener('resize', draw);
setInterval(draw, 1000);
draw();

/** A newly started phone gets the server's time, which another phone may have moved by days. */
async function setClock() {
  const reply = await fetch('/admin/clock').catch(() => undefined);
  if (!reply?.ok) return;
  const {moved_ms}: {moved_ms: number} = await reply.json();
  if (moved_ms) device.set({clockOffset: moved_ms});
}
// The app starts after the service worker, which then serves all of its pictures.
const worker = navigator.serviceWorker.register('worker.js').then(() => navigator.serviceWorker.ready);
void Promise.all([worker, setClock()]).then(start);
