import {AppState, Vibration, type AppStateStatus} from 'react-native';
import blob from 'react-native-blob-util';
import {once, sample} from 'es-toolkit';
import Sound from 'react-native-sound';
import {download} from '../../../common/files';
import {platform} from '../../../common/platform';
import {VoiceType} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {runningGame} from '#/state/runningGame';
import {isAway} from '#/utils/foreground';
import {getAssetsPath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {refreshNotificationPermission} from './notificationPermission';

export {VoiceType};

/** A sound's name, or a list of names from which one is picked at random each time. */
type Name = string | readonly string[];
/** Called with the error if the sound cannot be loaded, and without one when it has ended. */
type Callback = (error?: unknown) => void;

interface Request {
  isRepeat?: boolean;
  callback?: Callback;
}
interface Source {
  file: string;
  folder: string;
}
interface Held {
  sound: Sound;
  isRepeat: boolean;
  /** Continues from the current position. */
  play(): void;
}

const pick = (name: Name) => (typeof name === 'object' ? sample(name) : name);

/** Locates a sound among the files that ship with the app, or in the caller's folder. */
function sourceOf(name: string, basePath?: string): Source {
  if (basePath) return {file: `${name}.mp3`, folder: basePath};
  const shipped = `local_assets/sound/${name}.mp3`;
  if (platform.name === 'harmony') return {file: getAssetsPath(shipped), folder: Sound.MAIN_BUNDLE};
  return {file: platform.name === 'android' ? `asset:/${shipped}` : shipped, folder: Sound.MAIN_BUNDLE};
}

/** The player of HarmonyOS takes a flag in place of a count. */
function loopForever(sound: {setNumberOfLoops(loops: number | boolean): unknown}) {
  sound.setNumberOfLoops(platform.name === 'harmony' ? true : -1);
}

Sound.setCategory('Playback');

/** Sound effects, the background music and vibration, each with a switch of its own. All are off until `init`. */
export class SoundService {
  static readonly getInstance = once(() => new SoundService());

  mIsSound = false;
  mIsBgMusic = false;
  mIsVibrate = false;
  appState: AppStateStatus = 'active';
  /** Open screens with sound of their own, newest last, each with its looping music if it has some. */
  private readonly holders = new Map<symbol, VoiceType | undefined>();
  /** By name, or by path for sounds that were requested by path. */
  private readonly _soundMap = new Map<string, Held>();
  /** Number of stops by key: a sound that is stopped while it loads must not start. */
  private readonly stops = new Map<string, number>();

  init() {
    const settings = StoreManager.getInstance();
    void this.switchBgMusic(settings.isBackgroundMusic());
    this.switchSound(settings.isSound());
    this.switchVibrate(settings.isVibrate());
    AppState.addEventListener('change', next => this._handleAppStateChange(next));
  }

  // ───── Switches ─────

  isSound = () => this.mIsSound;
  switchSound(on: boolean) {
    this.mIsSound = on;
  }
  isVibrate = () => this.mIsVibrate;
  switchVibrate(on: boolean) {
    this.mIsVibrate = on;
  }
  isBgMusic = () => this.mIsBgMusic;
  /** True while a game runs or the app is away. */
  private readonly isTaken = () => isAway(this.appState) || runningGame.key !== '';
  /** Starts only while the app is in front, no game runs and no screen holds the loudspeaker. */
  async switchBgMusic(on: boolean) {
    if (on && (this.isTaken() || this.holders.size > 0)) return;
    const music = this._soundMap.get(VoiceType.BGM);
    if (platform.name === 'ios' && this.mIsBgMusic === on && music?.sound.isPlaying() === on) return;
    this.mIsBgMusic = on;
    if (on) this.playBgMusic();
    else this.stopBgMusic();
  }

  /**
   * Mutes the app's music, and that of screens below, until the returned function is called. For screens with sound of
   * their own; `music` loops until then.
   */
  hold(music?: VoiceType) {
    const holder = Symbol('holder');
    this.mute();
    this.holders.set(holder, music);
    if (music) this.playEffect(music, true);
    return () => {
      this.holders.delete(holder);
      // The same screen can be open twice.
      if (music && ![...this.holders.values()].includes(music)) this.stopEffect(music);
      void this.resume();
    };
  }
  /** For games of the engine, until `resume`. */
  mute() {
    this.stopAllRepeatSound();
    void this.switchBgMusic(false);
  }
  /** Resumes the loop of the screen in front, or else the background music if the user has it switched on. */
  resume() {
    this.playAllRepeatSound();
    return this.switchBgMusic(StoreManager.getInstance().isBackgroundMusic());
  }

  // ───── Music ─────

  playBgMusic(name: string = VoiceType.BGM) {
    Log.i('SoundService  playBgMusic : ', name);
    if (this.mIsBgMusic) this._loadSound({name, isRepeat: true});
  }
  stopBgMusic() {
    this.stop(VoiceType.BGM);
  }

  // ───── Effects ─────

  playEffect(name: Name, isRepeat = false, callback?: Callback) {
    this.playEffectNew({name, isRepeat, callback});
  }
  playEffectNew({name, basePath, ...request}: Request & {name: Name; basePath?: string}) {
    if (this.mIsSound) this._loadSound({name: pick(name), basePath, ...request});
  }
  /** `path` is a file path or a URL. Plays even with sound effects off. */
  playEffectFromNet({path, ...request}: Request & {path: string}) {
    if (platform.name === 'ios' && path.startsWith('http') && !this._soundMap.has(path)) {
      void this.playDownloaded(path, request);
    } else {
      this.load(path, {file: path, folder: ''}, request);
    }
  }
  /** The player of iOS would download on the thread that all native modules share, and hold them up until the end. */
  private async playDownloaded(url: string, request: Request) {
    const stops = this.stops.get(url);
    const file = `${blob.fs.dirs.CacheDir}/${url.replace(/[^\w.]+/g, '_')}`;
    try {
      await download({url, path: file});
    } catch (error) {
      Log.i('SoundService : failed to download the sound', error);
      return request.callback?.(error);
    }
    if (this.stops.get(url) === stops) this.load(url, {file, folder: ''}, request);
  }
  /** Works with sound effects off too, because they may have been on when the sound started. */
  stopEffect(name: Name) {
    this.stop(pick(name));
  }

  private mayLoop(name: string) {
    return !this.isTaken() && (this.holders.size === 0 || [...this.holders.values()].at(-1) === name);
  }
  playAllRepeatSound() {
    for (const [name, {play}] of this.loops()) if (this.mayLoop(name)) play();
  }
  stopAllRepeatSound() {
    for (const [, {sound}] of this.loops()) sound.pause();
  }
  private loops() {
    return [...this._soundMap].filter(([name, {isRepeat}]) => isRepeat && name !== VoiceType.BGM);
  }

  /** Milliseconds, or a pattern of them. */
  vibrate(pattern: number | number[]) {
    if (this.mIsVibrate) Vibration.vibrate(pattern);
  }

  // ───── Loading ─────

  _loadSound({name, basePath, ...request}: Request & {name: string; basePath?: string}) {
    const held = this._soundMap.get(name);
    // On Harmony, `play` restarts a playing sound by itself.
    if (held && platform.name === 'harmony') held.play();
    else this.load(name, sourceOf(name, basePath), request);
  }

  /** A sound that is already loaded restarts, and keeps the options of its first request. */
  private load(key: string, source: Source, request: Request) {
    const held = this._soundMap.get(key);
    if (!key) Log.e('SoundService _loadSound name error : ', key);
    else if (held) held.sound.stop(held.play);
    else this.begin(key, source, request);
  }

  private begin(key: string, {file, folder}: Source, {isRepeat = false, callback}: Request) {
    const stops = this.stops.get(key);
    const sound = new Sound(file, folder, (error: unknown) => {
      if (error) {
        callback?.(error);
        return Log.i('SoundService : failed to load the sound', error);
      }
      const isStopped = this.stops.get(key) !== stops;
      if (isStopped || (isRepeat && this._soundMap.has(key))) return void sound.release();
      if (isRepeat) loopForever(sound);
      const play = () => void sound.play(success => this.end(key, sound, success, callback));
      this._soundMap.set(key, {sound, isRepeat, play});
      // A loop that may not play yet is started by `playAllRepeatSound`.
      return !isRepeat || this.mayLoop(key) ? play() : undefined;
    });
  }

  private end(key: string, sound: Sound, success: boolean, callback?: Callback) {
    sound.release();
    // Another sound with this name may have started since.
    if (this._soundMap.get(key)?.sound === sound) this._soundMap.delete(key);
    if (!success) return Log.i('SoundService : playback failed due to audio decoding errors');
    callback?.();
    return Log.i('SoundService : successfully finished playing');
  }

  private stop(key: string) {
    this.stops.set(key, (this.stops.get(key) ?? 0) + 1);
    const sound = this._soundMap.get(key)?.sound;
    this._soundMap.delete(key);
    sound?.stop(() => sound.release());
  }

  // ───── Foreground and background ─────

  _handleAppStateChange(next: AppStateStatus) {
    const wasAway = isAway(this.appState);
    this.appState = next;
    if (wasAway && next === 'active') {
      void refreshNotificationPermission();
      void this.resume();
    } else if (isAway(next) && !wasAway) {
      this.stopAllRepeatSound();
      if (platform.name !== 'ios') void this.switchBgMusic(false);
    }
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.ShowNavigation, () => SoundService.getInstance().init(), {
  debugName: 'SoundService',
});
