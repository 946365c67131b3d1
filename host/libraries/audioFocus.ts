import {device} from './device';

/** A player of sound or video; `lose` pauses it. */
type Player = {lose(): void};
let holder: Player | undefined;

/** On Android one player at a time has the audio focus. A player that loses it to another does not resume by itself. */
export function takeAudioFocus(player: Player) {
  if (device.settings.platform !== 'android' || player === holder) return;
  holder?.lose();
  holder = player;
}
