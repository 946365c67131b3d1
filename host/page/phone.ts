/*
 * Brings the phone on the page in line with the device: sizes the screen, scales the phone into
 * its place, then sets the status bar, the home bar and the covers for a sleeping or closed app.
 * It keeps no state, so it may run at any time.
 */
import type {Device} from './Device';

const find = (selector: string) => document.querySelector<HTMLElement>(selector)!;

/** Puts the phone into the middle of its place, smaller where it would not fit, but never above its true size. */
function place(phone: HTMLElement) {
  const {clientWidth, clientHeight} = phone.parentElement!;
  // Offset sizes ignore the transform, so an earlier scale does not distort this one. A phone of
  // 500 by 1000 in a place of 400 by 900 gets min(1, 0.8, 0.9) = 0.8.
  const {offsetWidth, offsetHeight} = phone;
  const scale = Math.min(1, clientWidth / offsetWidth, clientHeight / offsetHeight);
  // Whole pixels, or all texts are blurred.
  const x = Math.round((clientWidth - offsetWidth * scale) / 2);
  const y = Math.round((clientHeight - offsetHeight * scale) / 2);
  phone.style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
}

const networks = {wifi: 'Wi-Fi', cellular: '5G', none: 'No network'};

export function drawPhone({size, insets, settings, running}: Device) {
  const screen = find('#screen');
  // Set before place() measures the phone.
  Object.assign(screen.style, {width: `${size.width}px`, height: `${size.height}px`});
  place(find('#phone'));

  const status = find('#status');
  const {isLight, ground, hidden} = settings.statusBar;
  status.hidden = insets.top === 0 || settings.barsHidden || hidden;
  Object.assign(status.style, {height: `${insets.top}px`, color: isLight ? 'white' : '', background: ground});
  find('#status time').textContent = new Date(Date.now() + settings.clockOffset).toTimeString().slice(0, 5);
  find('#status span').textContent = networks[settings.network];
  find('#home').hidden = insets.bottom === 0;
  find('#asleep').hidden = !running || settings.appState !== 'background';
  find('#closed').hidden = running;
}
