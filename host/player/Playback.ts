/*
 * Simulates a video with a clock: an interval advances the position, draws the clip's picture for
 * it as SVG and tells the listener, while music loops beside it. `open` leads through 'loading' to
 * `run`, which starts the interval, or to `fail`. `halt` stops timers and music on the way to
 * paused, ended, failed or idle. The position survives pauses and failures, so `resume` continues
 * there.
 */
import {clip, clipSeconds} from '../../content/clips';
import {inLanguage, svg} from '../../content/art/kit';
import {isOnline} from '../network';
import {device} from '../libraries/device';
import Sound from '../libraries/sound';

type State = 'idle' | 'loading' | 'playing' | 'paused' | 'ended' | 'failed';
type Listener = {
  /** Loading, playing, paused or ended. */
  changed(state: Exclude<State, 'idle' | 'failed'>): void;
  /** In seconds, four times a second. */
  moved(current: number, duration: number): void;
  failed(): void;
};

/** All in ms. */
const LOADING = 300;
const FRAME = 100;
const REPORT = 250;

const MUSIC = 'local_assets/sound/bgm_exercise.mp3';
const QUIET = 0.35;

/** Plays one clip after the other into an element, and reports as the video kits of a phone do. */
export class Playback {
  state: State = 'idle';
  private video = '';
  /** In seconds. */
  private position = 0;
  private rate = 1;
  private volume = 1;
  private music?: Sound;
  private loading?: ReturnType<typeof setTimeout>;
  private ticking?: ReturnType<typeof setInterval>;
  private last = 0;
  /**
   * A paused video does not fail when the network goes; `begin` checks that when it resumes.
   */
  private readonly unwatch = device.watch(() => {
    if (!isOnline() && (this.state === 'playing' || this.state === 'loading')) this.fail();
  });

  constructor(
    private readonly screen: Element,
    private readonly listener: Listener,
  ) {}

  /** A video of the service by its id, from the start. */
  open(video: string) {
    this.halt();
    this.screen.replaceChildren();
    this.video = video;
    this.load(0);
  }
  /** Goes on. After an error it loads the video again. */
  resume() {
    if (this.state === 'failed') this.load(this.position);
    else if (this.state === 'paused') this.begin();
  }
  /** As `resume`, and at the end from the beginning. */
  play() {
    if (this.state === 'ended') this.seek(0);
    else this.resume();
  }
  pause() {
    // Pausing also works while loading: the timer is cancelled, and `resume` then calls `begin`
    // directly, without a second 'loading'.
    if (this.state !== 'playing' && this.state !== 'loading') return;
    this.halt();
    this.change('paused');
  }
  /** A video that has ended goes on from there. */
  seek(seconds: number) {
    if (this.state === 'idle' || !this.duration) return;
    this.position = Math.min(Math.max(seconds, 0), this.duration);
    // The new position is enough here: `load` or the pending `begin` starts from it.
    if (this.state === 'failed' || this.state === 'loading') return;
    this.show();
    if (this.state === 'ended') this.run();
  }
  setRate(rate: number) {
    this.rate = rate;
    if (this.state === 'playing') this.playMusic();
  }
  /** From 0 to 1. */
  setVolume(volume: number) {
    this.volume = Math.min(Math.max(volume, 0), 1);
    // At volume 0.5 the music plays at 0.175. Music created later takes the kept volume.
    this.music?.setVolume(this.volume * QUIET);
  }
  /** Stops, and forgets the video. */
  reset() {
    this.halt();
    this.music?.release();
    this.music = undefined;
    this.state = 'idle';
    this.screen.replaceChildren();
  }
  /** Cannot be used afterwards. */
  end() {
    this.reset();
    this.unwatch();
  }

  /**
   * 0 for an unknown video, which makes `begin` fail and `seek` do nothing.
   */
  private get duration() {
    return clipSeconds(this.video) ?? 0;
  }
  private change(state: Parameters<Listener['changed']>[0]) {
    this.state = state;
    this.listener.changed(state);
  }
  private load(from: number) {
    this.position = from;
    this.change('loading');
    this.loading = setTimeout(() => this.begin(), LOADING);
  }
  private begin() {
    if (isOnline() && this.duration) this.run();
    else this.fail();
  }
  private fail() {
    this.halt();
    this.state = 'failed';
    this.listener.failed();
  }

  private run() {
    // Set anew, so that time spent paused or loading does not count as played. No interval may be
    // running here, since `ticking` holds one id only.
    this.last = performance.now();
    this.ticking = setInterval(() => this.tick(), FRAME);
    this.playMusic();
    this.change('playing');
    this.show();
  }
  private halt() {
    clearTimeout(this.loading);
    clearInterval(this.ticking);
    this.music?.pause();
  }
  private tick() {
    const now = performance.now();
    // Measured time, so late ticks lose nothing: 100 ms at rate 2 add 0.2 s. At the end `Math.min`
    // returns the duration itself, which makes the exact comparison below reliable.
    this.position = Math.min(this.position + ((now - this.last) / 1000) * this.rate, this.duration);
    // True when a tick crosses a multiple of 250 ms: from 200 to 300 the quotient goes from 0 to
    // 1, from 300 to 400 it stays 1.
    const isDue = Math.floor(now / REPORT) !== Math.floor(this.last / REPORT);
    this.last = now;
    const isOver = this.position === this.duration;
    if (isDue || isOver) this.show();
    else this.draw();
    if (!isOver) return;
    this.halt();
    this.change('ended');
  }
  private show() {
    this.draw();
    this.listener.moved(this.position, this.duration);
  }
  private draw() {
    const {build} = device.settings;
    this.screen.innerHTML = inLanguage(clip(this.video, this.position), build).map(svg).join('');
  }

  private playMusic() {
    if (this.music) return this.start(this.music);
    const music = new Sound(`asset:/${MUSIC}`, error => {
      // The sound may become ready after a pause or `reset`, and then must stay silent. After a
      // pause, the next `run` starts it.
      if (!error && this.music === music && this.state === 'playing') this.start(music);
    });
    this.music = music;
    music.player.loop = true;
    music.setVolume(this.volume * QUIET);
  }
  private start(music: Sound) {
    music.player.playbackRate = this.rate;
    music.play();
  }
}
