import {prepareDevices, type OpenDevice} from '../driver';
import type {HomeOptions} from '../homes';
import {roadOf} from '../road';

const FORMULA = '72÷[(9-6)×3]';

/** Steps of both builds, from the explore page to the explanation of a formula. */
export function prepareChild(home: HomeOptions) {
  const {openAtHome, admin, readInbox, readLog} = prepareDevices();

  /** How often the app has asked for an explanation. */
  async function countRequests() {
    const {requests} = (await readLog()) as {requests: {path: string}[]};
    return requests.filter(({path}) => path.endsWith('/get_formula_explain')).length;
  }

  function stepsOn(device: OpenDevice) {
    const {app, see, advance, say, button} = device;
    const road = roadOf(device, {readInbox});
    const explanation = app.locator('iframe').last().contentFrame();
    const star = button(say('收藏', 'Favourite')).first();
    const litStar = star.and(app.locator('[aria-pressed=true]'));
    const search = button(say('输入算式', 'Type a calculation'));

    async function tap(what: Parameters<typeof road.tap>[0], rest = 900) {
      await road.tap(what);
      await advance(rest);
    }
    async function goBack() {
      await device.panel('Back');
      await advance(900);
    }
    const confirm = () => tap(button(say('确定', 'OK')), 0);
    async function openExplanations() {
      await tap(say('拓展', 'Explore'));
      await tap(say('智能讲解', 'Show me how'));
    }
    async function readSteps() {
      await see(explanation.getByText(say('算出来了！', 'Solved!')));
      const lines = await explanation.locator('.line').allInnerTexts();
      return lines.map(line => line.replaceAll(/\s/g, ''));
    }

    /** Stores on the page whether the looping music was last started or stopped. */
    const watchMusic = () =>
      app.locator('body').evaluate(body => {
        const players = HTMLAudioElement.prototype;
        const {play, pause} = players;
        players.play = function () {
          if (this.loop) body.dataset.music = 'on';
          return play.call(this);
        };
        players.pause = function () {
          if (this.loop) body.dataset.music = 'off';
          pause.call(this);
        };
      });
    const music = (state: 'on' | 'off') => app.locator(`[data-music=${state}]`);

    /** A hanging page is tried again; then the steps come, and the star is lit. */
    async function explain() {
      await watchMusic();
      await openExplanations();
      await tap(search);
      for (const key of FORMULA) await button(key).click({force: true});
      await admin('next', {match: '/h5/explain/', silent: true});
      await confirm();
      await see(say('加载中', 'Loading'));
      const retry = say('重试', 'Retry');
      expect(await see(retry)).toBeGreaterThan(7000);
      await see(say('返回', 'Back'));
      // The loading view's message would cover the question.
      expect(await app.getByText(say('网络有点慢', 'The network is slow')).isVisible()).toBe(false);
      await tap(retry, 0);

      expect(await readSteps()).toEqual([FORMULA, '=72÷[3×3]', '=72÷9', '=8', `${FORMULA}=8`]);
      await see(music('off'));
      await tap(star, 0);
      await see(say('已收藏！', 'Saved!'));
      await see(litStar);
      await goBack();
      await see(music('on'));
    }

    /** The formula is still typed and leads the history. Without a network nothing is sent. */
    async function confirmOffline() {
      const field = button(say('清空', 'Clear')).locator('..');
      expect((await field.innerText()).replaceAll(/\s/g, '')).toBe(FORMULA);
      await see(button(FORMULA));
      await device.panel('Cut network');
      await confirm();
      await see(say('请检查网络连接', 'Please check your connection'));
      await device.panel('Connect network');
      expect(await countRequests()).toBe(1);
      await goBack();
    }

    /** Reads the kid's history and favourites; called on the page of the explanations. */
    async function readKept() {
      await tap(search);
      const history = await button(FORMULA).count();
      await goBack();
      await tap(say('我的收藏', 'Favourites'));
      const favourites = await button(FORMULA).count();
      await goBack();
      return {history, favourites};
    }

    return {...device, road, tap, goBack, openExplanations, readSteps, explain, confirmOffline, readKept};
  }

  return {
    countRequests,
    atHome: async () => stepsOn(await openAtHome(home)),
    onSecondDevice: async () => stepsOn(await openAtHome({...home, isSecond: true})),
  };
}
