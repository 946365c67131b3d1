import {ShareConfigKey} from '#/data/Enumerations';
import type {ShareExtInfo} from '#/data/types/sharing';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {QQService} from '#/service/QQService';
import type {ModuleRequest} from './callModule';
import {NotDefined, type Call} from './types';

const share = (scene: ShareConfigKey, extInfo?: ShareExtInfo) =>
  void ShareManager.getInstance().share(scene, StoreManager.getInstance().getUserInfo(), extInfo);

/** Handlers that open the share sheet, or lead into QQ. */
export const shareHandlers = {
  /** The page's first callback is called once the share counts as done. */
  share: (_: object, {callbacks}: Call) => share(ShareConfigKey.ACTIVITY, {callback: callbacks[0]}),
  shareMyPage: () => share(ShareConfigKey.MY_FRIEND, {problemSets: 0}),

  /** A failure is an ordinary reply, as with WeChat. */
  async qq({function: name, args}: ModuleRequest) {
    if (!Object.hasOwn(QQService, name)) throw new NotDefined();
    const operation: (...input: never[]) => Promise<unknown> = QQService[name as keyof typeof QQService];
    return Reflect.apply(operation, undefined, Array.isArray(args) ? args : []).catch((error: unknown) => error);
  },
};
