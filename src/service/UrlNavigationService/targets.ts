// The targets of a link that are not awaited. Each does nothing when a required parameter is missing.
import {AppState, Linking} from 'react-native';
import {StackActions} from '@react-navigation/native';
import {isPlainObject} from 'es-toolkit';
import {MiniProgramType} from '../../../modules/WeChatModule';
import {GLOBAL} from '#/common/Global';
import {ProblemSetEntry} from '#/data/DataType';
import type {PopupRecord} from '#/data/types/popup';
import {GameManager} from '#/managers/GameManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {WeChatService} from '#/service/WeChatService';
import {asNumber, asText} from '#/utils/convert';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {isCustomerContact, withQuery, withToken} from './addresses';
import {asCount, asFlag, asWebAddress, withoutFunctions, type LinkParams} from './parameters';

/** Given by screens of the landscape layout. */
export type LayoutMode = 'hd';

/** Whether the link names a mini program to open in place of its web page, and WeChat is installed. */
export async function canOpenMiniProgram({userName, path, miniProgramType}: LinkParams) {
  const isNamed = Boolean(userName && path) && asText(miniProgramType) !== undefined;
  return isNamed && WeChatService.getInstance().isWXAppInstalled();
}

/** Resolves with true if the mini program has opened. */
export async function jump2MiniProgram(params: LinkParams) {
  const weChat = WeChatService.getInstance();
  const message = {
    userName: asText(params.userName) ?? '',
    miniProgramType: asNumber(params.miniProgramType) ?? MiniProgramType.RELEASE,
    path: asText(params.path) ?? '',
  };
  const leaving = AppState.addEventListener('change', () => {
    leaving.remove();
    AnalyticsModule.trackDebug(`Open miniprogram success : ${message.path}`);
  });
  const result = await logFailure('Opening a mini program', async () =>
    (await weChat.isWXAppInstalled()) ? weChat.launchMiniProgram(message) : undefined,
  );
  const isOpen = result?.errCode === 0;
  // Otherwise the next change of the app state would be reported as a success.
  if (!isOpen) leaving.remove();
  return isOpen;
}

export async function jump2Webview(params: LinkParams, mode?: LayoutMode) {
  if (await canOpenMiniProgram(params)) return void jump2MiniProgram(params);
  const url = asWebAddress(params.url);
  if (!url) return;
  readyNavigator()?.dispatch(
    StackActions.push('CommonWeb', {
      source: withToken(url, StoreManager.getInstance().getUserToken()),
      title: asText(params.title),
      bgcolor: asText(params.bgcolor),
      docFlow: true,
      isLandscape: mode === 'hd',
    }),
  );
}

/** Without a chapter, the game's first mode starts. */
export function jump2Game(params: LinkParams) {
  const gameKey = asText(params.gameKey);
  const chapter = asText(params.gameChapter) || undefined;
  const game = gameKey ? StoreManager.getInstance().getGamePopupInfo(gameKey, chapter) : undefined;
  const gameId = chapter ? `${gameKey}.${chapter}` : game?.children[0]?.game_id;
  if (!game || !gameId) return;
  const resourceId = asNumber(params.resourceId);
  GameManager.getInstance().startGame({
    gameId,
    gameSchema: game.game_schema,
    level: asCount(params.gameLevel),
    pkRoomId: asText(params.pkroomId),
    resource: resourceId ? {resourceId, isLandscape: asFlag(params.isLandscape)} : undefined,
  });
}

/** An old link can name a set that is gone: then no game opens. */
export function jump2Exercise({entry, nodeId}: LinkParams) {
  const node = asNumber(nodeId) ?? 0;
  const practice = KnowledgeManager.getInstance();
  if (entry === ProblemSetEntry.FunPractice && practice.getProblemSet(node)) {
    GLOBAL.problemSetEntry = entry;
    openPracticeGame({showExercise: [node, false]});
  } else if (
    (entry === ProblemSetEntry.OralCalculation && practice.getOralProblemSet(node)) ||
    (entry === ProblemSetEntry.Tingsuan && practice.getTingsuanProblemSet(node))
  ) {
    GLOBAL.problemSetEntry = entry;
    openPracticeGame({showOralExercise: [node, entry]});
  } else {
    Log.w('A link to an unknown exercise : ', entry, nodeId);
  }
}

/** The popup queue handles any other content of the record. */
const isPopupRecord = (data: unknown): data is PopupRecord =>
  isPlainObject(data) && typeof data.popup_type === 'string';

export function jump2Popup({data}: LinkParams) {
  const record = withoutFunctions(data);
  if (isPopupRecord(record)) RootPopUpManager.getInstance().showPopupByJson(record);
}

/** Opens the link with the system. The address of the customer service gets the user code. */
export async function linkingOpenUrl(params: LinkParams) {
  const url = asText(params.url);
  if (!url) return;
  const userCode = StoreManager.getInstance().getUserCode();
  try {
    await Linking.openURL(isCustomerContact(url) ? withQuery(url, 'customer_channel', userCode) : url);
  } catch (error) {
    // No app on the phone opens such a link, which is not an error of this app.
    Log.i('The system opens no such link : ', error);
  }
}
