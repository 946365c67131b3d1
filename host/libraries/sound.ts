import {reach} from '../network';
import {takeAudioFocus} from './audioFocus';
import {device} from './device';
import {mediaAddress} from './files';

type Played = (success: boolean) => void;

/** A browser plays no sound before the first touch. Sounds that have waited longer than this are dropped, in ms. */
const TIMEOUT = 3000;

const playing = new Set<Sound>();
/** Sounds that wait for the first touch, with the timer that drops them. A loop has none. */
const waiting = new Map<Sound, ReturnType<typeof setTimeout> | undefined>();

function stopWaiting(sound: Sound) {
  clearTimeout(waiting.get(sound));
  waiting.delete(sound);
}
function playWaiting() {
  for (const sound of [...waiting.keys()]) {
    stopWaiting(sound);
    sound.resume();
  }
}
for (const touch of ['pointerup', 'keydown']) window.addEventListener(touch, playWaiting);

/** All sounds hold the audio focus together. Its loss pauses only the one that was played last. */
const focus = {
  latest: undefined as Sound | undefined,
  lose: () => void focus.latest?.pause(),
};

/** Sounds pause in the background and continue on return. */
const isAsleep = () => device.settings.appState === 'background';
device.watch(() => {
  for (const sound of playing) {
    if (isAsleep()) sound.player.pause();
    else if (sound.player.paused && !waiting.has(sound)) sound.resume();
  }
});

export default class Sound {
  static MAIN_BUNDLE = '';
  static setCategory(_name: string, _mixWithOthers?: boolean) {}

  readonly player: HTMLAudioElement;
  private isLoaded = false;
  private played?: Played;

  /** `base` is a folder, or the callback itself. The callback gets null when the sound can be played. */
  constructor(
    name: string,
    base: string | ((error: Error | null) => void) = '',
    callback?: (error: Error | null) => void,
  ) {
    const loaded = typeof base === 'function' ? base : callback;
    const folder = typeof base === 'string' && base ? `${base}/` : '';
    this.player = new Audio(reach(mediaAddress(folder + name)));
    this.player.addEventListener('canplaythrough', () => {
      if (this.isLoaded) return;
      this.isLoaded = true;
      loaded?.(null);
    });
    this.player.addEventListener('error', () => {
      if (this.isLoaded) this.end(false);
      else loaded?.(new Error(`The sound ${name} cannot be loaded.`));
    });
    this.player.addEventListener('ended', () => this.end(true));
  }

  play(played?: Played) {
    if (!this.isLoaded) {
      played?.(false);
      return this;
    }
    this.played = played;
    focus.latest = this;
    takeAudioFocus(focus);
    this.resume();
    return this;
  }
  pause(done?: () => void) {
    this.halt();
    done?.();
    return this;
  }
  stop(done?: () => void) {
    this.halt();
    this.player.currentTime = 0;
    done?.();
    return this;
  }
  release() {
    this.halt();
    this.isLoaded = false;
    this.player.removeAttribute('src');
    return this;
  }
  isPlaying() {
    return playing.has(this);
  }
  setVolume(volume: number) {
    this.player.volume = volume;
    return this;
  }
  /** -1 repeats without end; on Android any number but 0 does. HarmonyOS takes a flag, and no number. */
  setNumberOfLoops(loops: number | boolean) {
    this.player.loop =
      device.settings.platform === 'harmony' ? loops === true : typeof loops === 'number' && loops !== 0;
    return this;
  }

  resume() {
    playing.add(this);
    if (isAsleep()) return;
    this.player.play().catch((error: DOMException) => {
      // Paused again before it began.
      if (error.name === 'AbortError') return;
      if (error.name === 'NotAllowedError') this.wait();
      else this.end(false);
    });
  }
  private wait() {
    const giveUp = () => {
      stopWaiting(this);
      this.end(false);
    };
    // A loop is not dropped; it begins at the first touch.
    waiting.set(this, this.player.loop ? undefined : setTimeout(giveUp, TIMEOUT));
  }
  private halt() {
    playing.delete(this);
    stopWaiting(this);
    this.player.pause();
  }
  private end(success: boolean) {
    if (playing.delete(this)) this.played?.(success);
  }
}
