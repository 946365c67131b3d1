import {once} from 'es-toolkit';
import type {WebReply} from '#/data/types/web';
import {H5Module, onServerTaskMessage} from '#/service/H5Module';
import {SERVER_TASKS} from '#/service/H5Module/types';

type Fields = Record<string, unknown>;
type Listener = (data: unknown) => void;
/** Each name is an operation of the module, or the path of one. */
type Proxy = Record<string, (...args: unknown[]) => Promise<unknown>>;

const NO_ANSWER = -1;

const failed = (data: unknown): data is {__error___: unknown} =>
  typeof data === 'object' && data !== null && '__error___' in data;

/** Calls the app through the web bridge like a web page, but without a web view. */
export class RunServerTasks {
  static readonly getInstance = once(() => new RunServerTasks());

  private lastId = 0;
  private readonly callbacks = new Map<unknown, Listener>();

  // The modules of which the bridge runs operations by name.
  readonly manager = this.proxy('manager');
  readonly navigation = this.proxy('navigation');
  readonly urlNavigationService = this.proxy('urlNavigationService');
  readonly wechat = this.proxy('wechat');
  readonly qq = this.proxy('qq');

  proxy(moduleName: string, extra: Fields = {}) {
    return new Proxy<Proxy>(
      {},
      {
        get: (_, name) =>
          typeof name === 'string'
            ? (...args: unknown[]) =>
                this.callAppZor(moduleName, {function: name, args: args.map(this.encode), ...extra}, true)
            : undefined,
      },
    );
  }

  callAppZor(type: string, fields: Fields = {}, needsReply = false) {
    if (!needsReply) {
      this.post({...fields, __type__: type, __callbackId__: NO_ANSWER, __callbackIds__: []});
      return Promise.resolve<unknown>(null);
    }
    return new Promise<unknown>((resolve, reject) => {
      const id = this.register(data => {
        this.callbacks.delete(id);
        if (failed(data)) reject(data);
        else resolve(data);
      });
      this.post({...fields, __type__: type, __callbackId__: id, __callbackIds__: []});
    });
  }

  /** Handles a reply of the bridge. */
  onMessage({__callbackId__, data}: WebReply) {
    if (__callbackId__) this.callbacks.get(__callbackId__)?.(data);
  }

  // ───── Other requests ─────

  getPlatform = () => this.callAppZor('getPlatform', {}, true);
  getAppDataSource = () => this.callAppZor('getAppDataSource', {}, true);
  getAppVersion = () => this.callAppZor('getAppVersion', {}, true);
  getUserToken = () => this.callAppZor('getUserToken', {}, true);
  getLoginStatus = () => this.callAppZor('getLoginStatus', {}, true);
  getCourseData = (course_id: number) => this.callAppZor('getCourseData', {course_id}, true);
  getCourseStatus = (course_id: number) => this.callAppZor('getCourseStatus', {course_id}, true);
  jump2Login = () => this.callAppZor('jump2Login', {}, true);
  updataCourseState = (course_id: number) => this.callAppZor('updataCourseState', {course_id});
  shareMyPage = () => this.callAppZor('shareMyPage');
  jump2GetLessonSuccess = () => this.callAppZor('jump2GetLessonSuccess');
  jump2AppPage = (params: Fields) => this.callAppZor('jump2AppPage', params);
  jump2LessonPage = () => this.callAppZor('jump2LessonPage');
  launchMiniProgram = (uri: string) => this.callAppZor('launchMiniProgram', {uri});
  fireH5Callback = (id: number) => this.callAppZor('fireH5Callback', {data: {__callbackId__: id}}, true);

  // ───── To the bridge ─────

  private register(listener: Listener) {
    this.callbacks.set(++this.lastId, listener);
    return this.lastId;
  }

  /** Replaces a function by a callback id, through which it can be called any number of times. */
  private readonly encode = (value: unknown): unknown => {
    if (typeof value === 'function') return {__callbackId__: this.register(data => value(data))};
    if (typeof value !== 'object' || value === null) return value;
    const members = value as Fields;
    for (const [name, member] of Object.entries(members)) members[name] = this.encode(member);
    return value;
  };

  private post(request: Fields) {
    const bridge = H5Module.getInstance();
    const {webviewRef} = bridge;
    bridge.withRef(SERVER_TASKS).onMessage({nativeEvent: {data: JSON.stringify(request)}});
    // Restores the reference to a page that may be using the bridge.
    bridge.webviewRef = webviewRef;
  }
}

onServerTaskMessage(message => RunServerTasks.getInstance().onMessage(message));
