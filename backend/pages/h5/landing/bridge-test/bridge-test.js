// A button for each handler of the bridge, and the raw reply.
import {operations, request} from '../../shared/app.js';
import {button, card, make} from '../../shared/views.js';

const output = make('pre', 'Replies appear here.');
output.style = 'height: 9em; overflow: auto; white-space: pre-wrap; word-break: break-all; font-size: 12px';
const print = (name, value) => output.prepend(`${name}: ${JSON.stringify(value) ?? 'nothing'}\n`);
const callback = name => () => print('callback', name);

const dot = Object.assign(document.createElement('canvas'), {width: 1, height: 1});
const base64Image = dot.toDataURL().split(',')[1];
const dialogLink = 'zavazedev://apppage?page=dialog&type=LoginWall';
const shareRewards = 'ReportShareRewardManager.default.getInstance()';
const sharedPage = {title: 'Bridge test', description: '', thumbImageUrl: '', webpageUrl: location.pathname, scene: 0};

/** The first word of a label is the handler; the list holds its fields and callbacks. */
const tries = {
  getAppDataSource: [],
  getPlatform: [],
  getUserToken: [],
  getLoginStatus: [],
  getDebugData: [],
  jump2Login: [],
  goToLogin: [{}, callback('logged in')],
  jump2AppPage: [{page: 'CommonWeb', source: location.href, docFlow: true, title: 'Once more'}],
  jump2LessonPage: [],
  jump2GetLessonSuccess: [],
  getDemoCourse: [],
  startGame: [{gameId: 'nim.1', gameSchema: 'Nim_Watermelon'}],
  updateDress: [],
  setShareImage: [{base64Image}],
  'setShareImage outside': [{base64Image, imageName: '../outside.png'}],
  downloadImage: [],
  sendBase64ImageConfig: [{base64Image}],
  'navigation goBack': [{function: 'goBack', args: []}],
  'navigation reset': [{function: 'reset', args: []}],
  'urlNavigationService handleUrl': [{function: 'handleUrl', args: [dialogLink]}],
  'urlNavigationService jump2Game': [{function: 'jump2Game', args: [{gameKey: 'nim'}]}],
  'urlNavigationService startListen': [{function: 'startListen', args: []}],
  buildNavigationUrl: [{host: 'apppage', params: {page: 'Catalog'}}],
  'wechat isWXAppInstalled': [{function: 'isWXAppInstalled', args: []}],
  'wechat shareWebpage': [{function: 'shareWebpage', args: [sharedPage]}],
  'wechat openWXApp': [{function: 'openWXApp', args: []}],
  'wechat registerApp': [{function: 'registerApp', args: []}],
  launchMiniProgram: [{uri: 'help'}],
  'qq isQQInstalled': [{function: 'isQQInstalled', args: []}],
  'qq shareToQQ': [{function: 'shareToQQ', args: [{type: 'news', webpageUrl: location.pathname}]}],
  share: [],
  shareMyPage: [],
  'manager canGetShareReward': [{function: `${shareRewards}.canGetShareReward`, args: [1, 'course']}],
  'manager setShareRewardMap': [{function: `${shareRewards}.setShareRewardMap`, args: [1, 'course']}],
  'setWebHandleBack on': [{isWebHandleBack: true}],
  'setWebHandleBack off': [{isWebHandleBack: false}],
  callBackTest: [{}, callback('first'), callback('second')],
  unknown: [],
};

operations.onBack = () => print('onBack');
operations.onFocusEvent = ({isFocused}) => print('onFocusEvent', isFocused);

const buttons = Object.entries(tries).map(([label, input]) =>
  button('chip', async () => print(label, await request(label.split(' ')[0], ...input)), label),
);
const page = make(
  'main',
  card('', output),
  card('', make('.chips', buttons)),
  card('', make('p', location.href), make('p', navigator.userAgent)),
);
page.style = 'margin-top: 16px; overflow-wrap: anywhere';
document.body.append(page);
