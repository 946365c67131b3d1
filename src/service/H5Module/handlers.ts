import {platform} from '../../../common/platform';
import {GLOBAL} from '#/common/Global';
import type {GameStartOptions} from '#/data/types/game';
import {DressUpManager} from '#/managers/DressUpManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {GameManager} from '#/managers/GameManager';
import {StoreManager} from '#/managers/StoreManager';
import {FunService} from '#/service/FunService';
import {UserData} from '#/service/UserData';
import {debugData} from './debugData';
import {linkHandlers} from './links';
import {manager} from './managers';
import {navigationHandlers} from './navigation';
import {pictureHandlers} from './pictures';
import {fire} from './registry';
import {shareHandlers} from './shares';
import {SERVER_TASKS, type Call, type Handler} from './types';

const NOT_GRANTED = 1002;

const userToken = () => StoreManager.getInstance().getUserToken();
const isRegistered = () => StoreManager.getInstance().getIsRegisteredUser();

/** The requests that a page can send to the app, by their `__type__`. */
export const handlers: Record<string, Handler> = {
  ...navigationHandlers,
  ...linkHandlers,
  ...pictureHandlers,
  ...shareHandlers,
  manager,

  getAppDataSource: () => ({
    usertoken: userToken(),
    lang: GLOBAL.interfaceLanguage,
    UserLang: GLOBAL.interfaceLanguage,
    AppLang: GLOBAL.shortLang,
    AppVersion: GLOBAL.appVersion,
    platform: platform.name,
    // In hours, positive east of Greenwich.
    timezone_offset: -new Date().getTimezoneOffset() / 60,
    DevTimestamp: Math.round(EnvManager.getInstance().getAppTime() / 1000),
    anonymous_id: UserData.getIdentify(),
    download_channel: GLOBAL.downloadChannel,
    env: EnvManager.getInstance().getEnvType(),
    isRegisteredUser: isRegistered(),
  }),
  getPlatform: () => ({platform: platform.name}),
  getUserToken: () => ({user_token: userToken()}),
  getLoginStatus: () => ({isLogin: isRegistered()}),

  async getDemoCourse() {
    const reply = await FunService.getInstance().demoCourseReceive();
    return reply.data === 'ok' ? reply : {code: NOT_GRANTED};
  },
  startGame({gameId, gameSchema, level, resource}: GameStartOptions) {
    GameManager.getInstance().startGame({gameId, gameSchema, level, resource});
  },

  updateDress: () => void DressUpManager.getInstance().syncDressData(),

  setWebHandleBack({isWebHandleBack = true}: {isWebHandleBack?: unknown}, {sender}: Call) {
    if (sender !== SERVER_TASKS) sender.isWebHandleBack = Boolean(isWebHandleBack);
  },
  fireH5Callback: ({data}: {data: {__callbackId__: unknown; data?: unknown}}) => fire(data.__callbackId__, data.data),

  getDebugData: () => debugData,
  callBackTest(_: object, {callbacks}: Call) {
    callbacks.slice(0, 2).forEach((callback, i) => setTimeout(callback, 1000 * (i + 1)));
  },
};
