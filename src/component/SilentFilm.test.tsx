/*
 * Checks that showing a muted film does not take the sound away from music that is already
 * playing.
 */
import React from 'react';
import {waitFor} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import Sound from '../../host/libraries/sound';
import {renderPages} from '#/testing';
import {SilentFilm} from './SilentFilm';

test('on Android the music continues while a silent film plays', async () => {
  device.set({platform: 'android'});
  await startBackend();
  // No media is really played here: `play` resolves at once.
  jest.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
  const music = new Sound('music.mp3');
  music.player.dispatchEvent(new Event('canplaythrough'));
  music.play();
  await renderPages({LoginLaunch: () => <SilentFilm file="videos/user_guide_video_new_zh.mp4" />});
  // Checked before the page is drawn, the music would still play whatever the film does.
  await waitFor(() => expect(document.querySelector('svg')).toBeTruthy());
  expect(music.isPlaying()).toBe(true);
});
