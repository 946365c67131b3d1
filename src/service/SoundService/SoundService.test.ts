import {waitFor} from '@testing-library/dom';
import {device} from '../../../host/libraries/device';
import {STORE_USER_PERMISSIONS} from '#/common/Constants';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {changeRunningGame} from '#/state/runningGame';
import {SoundService, VoiceType} from '.';

const play = jest.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
const sounds = SoundService.getInstance();
/** Each loads when `load` is called. */
let players: HTMLAudioElement[] = [];
jest.spyOn(window, 'Audio').mockImplementation(address => {
  const player = Object.assign(document.createElement('audio'), {src: address});
  players.push(player);
  return player;
});
const load = () => players.splice(0).forEach(player => player.dispatchEvent(new Event('canplaythrough')));
/** Loops that are playing. */
const playing = () =>
  [...sounds['_soundMap']].flatMap(([name, {sound, isRepeat}]) => (isRepeat && sound.isPlaying() ? name : []));
const heard = () => play.mock.contexts.map(player => /(\w+)\.mp3/.exec((player as HTMLAudioElement).src)?.[1]);

beforeEach(() => {
  for (const level of ['log', 'error'] as const) jest.spyOn(console, level).mockReturnValue();
  players = [];
  play.mockClear();
});

test('no sound plays before the first screen, or when it was stopped while it loaded', () => {
  sounds.playEffect(VoiceType.CLICK);
  load();
  expect(heard()).toEqual([]);

  sounds.init();
  load();
  sounds.playEffect(VoiceType.DRESS_BG, true);
  sounds.stopEffect(VoiceType.DRESS_BG);
  sounds.playEffect(VoiceType.RIGHT);
  load();
  expect(heard()).toEqual(['bgm', expect.stringMatching(/^right_0[12]$/)]);
});

test('an effect that is requested again restarts, and calls back once at its end', () => {
  const ended = jest.fn();
  sounds.playEffect(VoiceType.HI, false, ended);
  const [player] = players;
  load();
  sounds.playEffect(VoiceType.HI);
  expect(heard()).toEqual(['hi', 'hi']);
  player!.dispatchEvent(new Event('ended'));
  expect(ended.mock.calls).toEqual([[]]);

  sounds.playEffect('nowhere', false, ended);
  players[0]!.dispatchEvent(new Event('error'));
  expect(ended).toHaveBeenLastCalledWith(expect.any(Error));
});

test.each(['harmony', 'ios', 'android'] as const)('a sound from a folder loops on %s', platform => {
  device.set({platform});
  sounds.playEffectNew({name: 'idle', basePath: '/data/voice', isRepeat: true});
  const [player] = players;
  load();
  expect(player).toMatchObject({loop: true, src: expect.stringMatching(/\/data\/voice\/idle\.mp3$/)});
  sounds.stopEffect('idle');
});

test('iOS plays a sound given by address from a downloaded file', async () => {
  const cdn = `${await startBackend()}/https-cdn/zubrix/popup_resource`;
  const done = () => new Promise(callback => sounds.playEffectFromNet({path: `${cdn}/none.mp3`, callback}));
  device.set({platform: 'ios'});
  const path = `${cdn}/comeon.MP3`;
  expect(await done()).toEqual(expect.any(Error));
  sounds.playEffectFromNet({path});
  await waitFor(() => expect(players).toHaveLength(1));
  expect(players[0]!.src).toMatch(/\/data\/cache\/http[\w.]+_comeon\.MP3$/);
  load();
  sounds.stopEffect(path);
  device.set({platform: 'android'});
});

test('the music stops while the app is in the background and during games', async () => {
  for (const appState of ['inactive', 'background'] as const) device.set({appState});
  expect(sounds.isBgMusic()).toBe(false);
  device.set({appState: 'active'});
  load();
  expect([sounds.isBgMusic(), heard().at(-1)]).toEqual([true, 'bgm']);

  await sounds.switchBgMusic(false);
  device.set({appState: 'background'});
  await sounds.switchBgMusic(true);
  expect(sounds.isBgMusic()).toBe(false);
  device.set({appState: 'active'});
  expect(sounds.isBgMusic()).toBe(true);

  await sounds.switchBgMusic(false);
  changeRunningGame({key: 'nim'});
  await sounds.switchBgMusic(true);
  expect(sounds.isBgMusic()).toBe(false);
});

test('only the newest screen or game with its own sound is heard, and afterwards the one below', () => {
  function switchApps() {
    device.set({appState: 'background'});
    device.set({appState: 'active'});
    load();
  }
  changeRunningGame({key: ''});
  const leaveWardrobe = sounds.hold(VoiceType.DRESS_BG);
  switchApps();
  expect(playing()).toEqual(['dress_bg']);
  const leaveFilm = sounds.hold();
  switchApps();
  expect(playing()).toEqual([]);
  leaveFilm();
  expect(playing()).toEqual(['dress_bg']);
  // The guide to coins can open the wardrobe a second time.
  const leaveSecond = sounds.hold(VoiceType.DRESS_BG);
  switchApps();
  expect(playing()).toEqual(['dress_bg']);
  leaveSecond();
  expect(playing()).toEqual(['dress_bg']);

  changeRunningGame({key: 'nim'});
  sounds.mute();
  switchApps();
  expect(playing()).toEqual([]);
  changeRunningGame({key: ''});
  void sounds.resume();
  expect(playing()).toEqual(['dress_bg']);

  leaveWardrobe();
  load();
  expect(playing()).toEqual(['bgm']);
});

test('a loop that loads late starts with its screen, and ends with it even if effects are off by then', () => {
  const leaveWardrobe = sounds.hold(VoiceType.DRESS_BG);
  const leaveFilm = sounds.hold();
  load();
  expect(playing()).toEqual([]);
  leaveFilm();
  expect(playing()).toEqual(['dress_bg']);

  sounds.switchSound(false);
  leaveWardrobe();
  load();
  expect(playing()).toEqual(['bgm']);
  sounds.switchSound(true);
});

test('the notification permission is updated at each return to the app', async () => {
  DataDB.setItem(STORE_USER_PERMISSIONS, '{"camera":1}');
  const report = jest.spyOn(AnalyticsModule, 'set_super_properties');
  device.set({appState: 'background'});
  device.set({notifications: false});
  device.set({appState: 'active'});
  await new Promise(next => setTimeout(next));
  expect(store.getState().devices.isNotificationOpen).toBe(false);
  expect(report).toHaveBeenCalledWith({user_permission: '"camera=1&notification=0"'});
});
