import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {range} from 'es-toolkit';
import {Random} from '../../../../content/questions/Random';
import {ApolloManager} from '#/managers/ApolloManager';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {renderView, resetUser} from '#/testing';
import {FavoriteButton} from './FavoriteButton';

const SEEDS = Number(process.env.SEEDS ?? 20);
const apollo = ApolloManager.getInstance();
const toast = jest.spyOn(ToastManager.getInstance(), 'show');

/** A server whose requests are processed and answered one by one, when the test says so. */
class Server {
  favorites: string[];
  private readonly steps: (() => void)[] = [];

  constructor(...favorites: string[]) {
    this.favorites = favorites;
    apollo.getFavoriteLectures = () => this.ask(() => ({favorite_lecture: {text_list: this.favorites}}));
    apollo.toggleFavoriteLecture = text =>
      this.ask(() => {
        const is_favorite = !this.favorites.includes(text);
        this.favorites = is_favorite ? [...this.favorites, text] : this.favorites.filter(other => other !== text);
        return {data: {toggleFavoriteLecture: {is_favorite}}};
      });
  }

  private ask<Answer>(take: () => Answer) {
    return new Promise<Answer>((resolve, reject) => {
      this.steps.push(() => {
        const answer = take();
        this.steps.push(() => (this.isDown ? reject(new Error('offline')) : resolve(answer)));
      });
    });
  }
  isDown = false;
  get isWaiting() {
    return this.steps.length > 0;
  }
  /** Processes one of the requests, or delivers one of the answers. */
  step = (place = 0) => act(async () => this.steps.splice(place, 1)[0]?.());
  async finish() {
    while (this.isWaiting) await this.step();
  }
}

const heard: unknown[] = [];
const star = (text: string, key = text) => (
  <FavoriteButton
    key={key}
    text={text}
    onLoadingStart={() => heard.push('start')}
    onLoadingSuccess={({data}) => heard.push(data?.toggleFavoriteLecture?.is_favorite)}
    onLoadingEnd={() => heard.push('end')}
  />
);
const stars = () => screen.getAllByRole('button').map(({ariaPressed}) => ariaPressed === 'true');
const press = (place = 0) => fireEvent.click(screen.getAllByRole('button')[place]!);

beforeEach(() => {
  resetUser();
  heard.length = 0;
  toast.mockClear();
});

test.each(range(SEEDS))('all stars show what the server holds, in whatever order it answers: seed %i', async seed => {
  const random = new Random(seed);
  const texts = ['7+3', '7-()=5', '5×7'];
  const server = new Server('5×7', '9+2');
  await renderView([...texts, ...texts].map((text, place) => star(text, `${place}`)));
  for (let presses = 0; presses < 12 || server.isWaiting;) {
    if (presses < 12 && random.part() < 0.3) {
      press(random.whole(0, 5));
      presses++;
    } else await server.step(random.whole(0, 3));
  }
  const held = texts.map(text => server.favorites.includes(text));
  expect(stars()).toEqual([...held, ...held]);
  expect(new Set(store.getState().user.favoriteTexts)).toEqual(new Set(server.favorites));
});

test('a press reports its start, result and end; a second press during the request is ignored', async () => {
  const server = new Server();
  await renderView(star('7+3'));
  await server.finish();
  press();
  press();
  await server.finish();
  expect([heard.splice(0), stars()]).toEqual([['start', true, 'end'], [true]]);

  server.isDown = true;
  press();
  await server.finish();
  expect([heard, stars(), toast.mock.calls]).toEqual([
    ['start', 'end'],
    [true],
    [[{contentText: '收藏失败，请检查网络'}]],
  ]);
});

test('a toggle after a failed load does not keep the next star from loading the other favourites', async () => {
  const server = new Server('5×7');
  server.isDown = true;
  const {rerender} = await renderView(star('7+3'));
  await server.finish();
  server.isDown = false;
  press();
  await server.finish();
  rerender([star('7+3'), star('5×7')]);
  await server.finish();
  expect(stars()).toEqual([true, true]);
});

test('answers that arrive after a change of user are dropped', async () => {
  const server = new Server('5×7');
  await renderView([star('7+3'), star('5×7')]);
  press();
  DataDB.login(false, 1, 'account');
  await server.finish();
  expect([store.getState().user.favoriteTexts, heard]).toEqual([undefined, ['start', 'end']]);
  expect(toast).not.toHaveBeenCalled();
});
