import {device} from './device';
import Sound from './sound';

const play = jest.spyOn(HTMLMediaElement.prototype, 'play');
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function load(loops = 0) {
  const sound = new Sound('/data/a.mp3').setNumberOfLoops(loops);
  sound.player.dispatchEvent(new Event('canplaythrough'));
  return sound;
}

test('before the first touch a sound waits three seconds at most, a loop without limit', async () => {
  const forbidden = new DOMException('No touch yet', 'NotAllowedError');
  play.mockRejectedValue(forbidden);
  const [old, fresh] = [jest.fn(), jest.fn()];
  load().play(old);
  const music = load(-1).play();
  await jest.advanceTimersByTimeAsync(2000);
  const late = load().play(fresh);
  await jest.advanceTimersByTimeAsync(1500);
  expect(old).toHaveBeenCalledWith(false);

  play.mockReset().mockResolvedValue();
  window.dispatchEvent(new Event('pointerup'));
  expect(play.mock.contexts).toEqual([music.player, late.player]);
  late.player.dispatchEvent(new Event('ended'));
  await jest.advanceTimersByTimeAsync(5000);
  expect(fresh.mock.calls).toEqual([[true]]);
  expect(old).toHaveBeenCalledTimes(1);
  music.release();
});

test('an app in the background is silent, and on return continues all sounds that were not stopped', () => {
  const pause = jest.spyOn(HTMLMediaElement.prototype, 'pause');
  play.mockReset().mockResolvedValue();
  const music = load(-1).play();
  load().play().stop();
  pause.mockClear();
  device.set({appState: 'background'});
  expect(pause.mock.contexts).toEqual([music.player]);
  play.mockClear();
  device.set({appState: 'active'});
  expect(play.mock.contexts).toEqual([music.player]);
});
