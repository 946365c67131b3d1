import React from 'react';
import {act, render, waitFor} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {settle} from '#/testing';
import {getAssetsImagePath} from '#/utils/FileUtils';
import {ResourceManager} from '#/managers/ResourceManager';
import {CenterResourceImage, DefaultImage, ResourceImage} from './DefaultImage';

/** Replaces the browser's image loader: every file that can be fetched counts as a picture. */
class Loader {
  naturalWidth = 300;
  naturalHeight = 600;
  onload?: (event: object) => void;
  onerror?: () => void;
  set src(address: string) {
    void fetch(new URL(address, location.href), {method: 'HEAD'}).then(({ok}) =>
      ok ? this.onload?.({}) : this.onerror?.(),
    );
  }
}

beforeAll(async () => {
  await startBackend();
  Object.assign(window, {Image: Loader});
});

test('each new name is loaded from the phone first, then from the CDN', async () => {
  const onError = jest.fn();
  const onLoad = jest.fn();
  const {container, rerender} = render(<></>);
  const name = (onlineImg: string, localImgPath?: string) =>
    rerender(<DefaultImage {...{onlineImg, localImgPath, onLoad, onError}} />);
  async function shown() {
    onLoad.mockClear();
    await waitFor(() => expect(onLoad).toHaveBeenCalled());
    return container.querySelector('img')!.src.split('/').slice(-3).join('/');
  }

  name('level_12');
  expect(await shown()).toBe('zubrix/images/level_12');
  name('level_1');
  expect(await shown()).toBe('zubrix/images/level_1');
  // A missing picture of the previous name is not reported for the next one.
  name('nothing');
  name('0000', getAssetsImagePath('local_assets/head/0000.png'));
  expect(await shown()).toBe('local_assets/head/0000.png');
  expect(onError).not.toHaveBeenCalled();
  name('nothing');
  await waitFor(() => expect(onError).toHaveBeenCalledTimes(1));
});

test('a picture of three pixels per point is centred on its position, except for an edge at 0', async () => {
  device.set({width: 375, height: 667});
  const source = {local: 'nothing', remote_url: 'zubrix/images/level_1'};
  const {container} = render(<CenterResourceImage source={source} style={{position: 'absolute', top: 0, left: 80}} />);
  const {style} = container.firstElementChild as HTMLElement;
  await waitFor(() => expect(style.width).toBe('100px'));
  expect([style.height, style.left, style.top]).toEqual(['200px', '30px', '0px']);
});

test('a pack picture shows the latest request', async () => {
  const answers = new Map<string, (path: string) => void>();
  jest
    .spyOn(ResourceManager.getInstance(), 'getResourceFilePath')
    .mockImplementation(({local}) => new Promise(answer => answers.set(local, answer)));
  const picture = (name: string) => `/https-cdn/zubrix/images/${name}`;
  const draw = (local: string) => <ResourceImage source={{local, remote_url: ''}} />;
  const {container, rerender} = render(draw('one'));
  rerender(draw('other'));
  await act(async () => answers.get('other')!(picture('level_12')));
  await act(async () => answers.get('one')!(picture('level_1')));
  await settle();
  expect(container.innerHTML).toContain('/level_12');
});
