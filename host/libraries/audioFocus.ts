import {device} from './device';

/** What plays sound: `lose` pauses it. */
type Player = {lose(): void};
let holder: Player | undefined;

/** On Android one player at a time has the audio focus. Who loses it to another does not get it back by itself. */
export function takeAudioFocus(player: Player) {
  if (device.settings.platform !== 'android' || player === holder) return;
  holder?.lose();
  holder = player;
}
