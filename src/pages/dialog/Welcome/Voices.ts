import blob from 'react-native-blob-util';
import {once} from 'es-toolkit';
import {platform} from '../../../../common/platform';
import {RESOURCE_PACK_PATH, RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import {GREETING_PACK} from '#/managers/GreetPopupListManager';
import {SoundService, VoiceType} from '#/service/SoundService';
import {getAssetsPath, getWritablePath} from '#/utils/FileUtils';

/** Maximum wait for the click's callback, in ms. It is missing if the click restarts. */
const CLICK_TIMEOUT = 300;

/** Returns the path of a shipped folder for the sound player. */
const shipped = (folder: string) => (platform.name === 'android' ? `asset:/${folder}` : getAssetsPath(folder));

/** Plays the voices of one greeting. After `stop` no requested voice begins, even if a callback arrives late. */
export class Voices {
  private readonly sounds = SoundService.getInstance();
  private playing = new Set<string>();
  /** The voice that repeats, kept while muted. */
  private loop?: string;
  private isMuted = false;

  /** `audio`: "folder/name.mp3" in the pack. It plays from the downloaded pack, else from the shipped one. */
  say(audio: string | undefined, isRepeat = false) {
    if (isRepeat) this.loop = audio;
    if (!audio || this.isMuted) return;
    const {playing, sounds} = this;
    const cut = audio.lastIndexOf('/') + 1;
    const folder = (GREETING_PACK + audio.slice(0, cut)).slice(0, -1);
    const name = audio.slice(cut).replace(/\.mp3$/, '');
    const own = getWritablePath(RESOURCE_PACK_PATH + folder);
    const start = (basePath: string, callback?: (error?: unknown) => void) => {
      if (this.playing === playing) sounds.playEffectNew({name, isRepeat, basePath, callback});
    };
    const startShipped = () => start(shipped(RESOURCES_PACK_IN_WRITABLEPATH + folder));
    playing.add(name);
    blob.fs
      .exists(own)
      .then(
        isDownloaded => (isDownloaded ? start(own, error => error && startShipped()) : startShipped()),
        startShipped,
      );
  }

  /** One of the app's own sounds. */
  play(name: string) {
    if (this.isMuted) return;
    this.playing.add(name);
    this.sounds.playEffect(name);
  }

  sayAfterClick(audio: string | undefined) {
    const {playing} = this;
    const speak = once(() => this.playing === playing && this.say(audio));
    setTimeout(speak, CLICK_TIMEOUT);
    this.sounds.playEffect(VoiceType.CLICK, false, speak);
  }

  setMuted(isMuted: boolean) {
    if (isMuted === this.isMuted) return;
    this.isMuted = isMuted;
    if (isMuted) this.silence();
    else this.say(this.loop, true);
  }

  stop() {
    this.loop = undefined;
    this.silence();
  }

  private silence() {
    for (const name of this.playing) this.sounds.stopEffect(name);
    this.playing = new Set();
  }
}
