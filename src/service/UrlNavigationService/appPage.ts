import {delay} from 'es-toolkit/promise';
import {GLOBAL} from '#/common/Global';
import {guideRoutes, type RouteName, type RouteParams} from '#/data/routes';
import {goToLogin} from '#/flows/loginRoad';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {hadEnteredQuestionnaire} from '#/state/actions/UserActions';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {stackRoutes} from '#/utils/NavigationUtils/readyNavigator';
import {isSurvey, withQuery} from './addresses';
import {asCount, asFlag, asWebAddress, routeParams, type LinkParams} from './parameters';
import {canOpenMiniProgram, jump2MiniProgram, type LayoutMode} from './targets';

/** In ms: duration of a step that opens no screen to wait for. */
export const STEP_TIME = 800;

const SURVEY_ENTRY = 'Questionnaire_Pop';

/**
 * The first three trust their parameters: a link could make them pay coins, obey a foreign page or open without a game.
 */
const closedPages: readonly RouteName[] = ['finish-video', 'GameWeb', 'Cocos', ...guideRoutes];
/** They show a back arrow only on request, because they are tabs too. */
const homePages: readonly RouteName[] = ['Home', 'HomeV720', 'course-home'];
const parentPages: readonly RouteName[] = ['Settings', 'delete-kids', 'AccountCancellation', 'PrivacySettingWeb'];
const webPages: readonly RouteName[] = ['CommonWeb', 'KeyboardWeb'];

const actionTypes = ['PUSH', 'NAVIGATE', 'REPLACE', 'POP', 'POP_TO_TOP'] as const;

export type PageRequest = {page?: unknown; params?: LinkParams};

/**
 * Resolves with the value that the screen passes to its `callback`, or undefined once the screen has left the stack.
 */
export function openScreen(type: string, name: string, params: LinkParams) {
  return new Promise<unknown>(resolve => {
    // With a `callback`, the login wall does not open the login itself.
    const callback = name === 'dialog' && params.type === 'LoginWall' ? undefined : resolve;
    readyNavigator()?.dispatch({type, payload: {name, params: {...params, callback}}});
    const routes = stackRoutes();
    const opened = routes.at(-1);
    // The first screen of the stack never leaves it.
    if (opened?.name !== name || routes.length === 1) return void delay(STEP_TIME).then(resolve);
    const stop = GLOBAL.navigator.addListener('state', () => {
      if (stackRoutes().some(({key}) => key === opened.key)) return;
      stop();
      resolve(undefined);
    });
  });
}

async function pop(type: string, count = 1) {
  readyNavigator()?.dispatch({type, payload: {count}});
  await delay(STEP_TIME);
}

/** Does not wait for the gate, because the parent may close it without opening anything. */
async function askParent(params: RouteParams['verify']) {
  readyNavigator()?.navigate('verify', {isLandScape: false, ...params});
  await delay(STEP_TIME);
}

function reportSurveyPass() {
  const extraDetail = {entry_point: SURVEY_ENTRY};
  AnalyticsModule.clickEvent({eventName: 'Verify_Pass', eventDetail: SURVEY_ENTRY, extraDetail});
}

/** The parameters of "CommonWeb" in addition to the link's fields. The address of a survey gets the user code. */
function enterWebPage(source: string, mode?: LayoutMode) {
  const store = StoreManager.getInstance();
  const survey = isSurvey(source) && {source: withQuery(source, 'openid', store.getUserCode()), docFlow: true};
  if (survey) store.dispatch(hadEnteredQuestionnaire(true));
  const params = {source, ...survey, isLandscape: mode === 'hd'};
  return mode ? {...params, source: withQuery(params.source, 'mode', mode)} : params;
}

/** Opens a screen of the app. In a list of links, the next step begins when this resolves. */
export async function jump2AppPage(request: PageRequest, mode?: LayoutMode): Promise<unknown> {
  const {page} = request;
  if (page === 'login') return goToLogin();
  const params = routeParams(request.params ?? {});
  const source = asWebAddress(params.source);
  const isAmong = (pages: readonly RouteName[]) => pages.some(name => name === page);
  // This video pays coins and sets stars for any section in its parameters.
  const isLessonVideo = page === 'CommonVideo' && params.from === 'section';
  if (isAmong(closedPages) || isLessonVideo || (isAmong(webPages) && !source)) {
    return Log.w('A link may not open this page : ', page);
  }

  const runAgain = () => void logFailure('The link behind the gate', () => jump2AppPage(request, mode));
  if (isAmong(parentPages) && !GLOBAL.isVerify) return askParent({callBack: runAgain});
  if (page === 'CommonWeb' && source) {
    if (isSurvey(source) && asFlag(params.showVerify) && !GLOBAL.isVerify) {
      const callBack = () => {
        reportSurveyPass();
        runAgain();
      };
      return askParent({entryPoint: SURVEY_ENTRY, callBack});
    }
    Object.assign(params, enterWebPage(source, mode));
    if ((await canOpenMiniProgram(params)) && (await jump2MiniProgram(params))) return delay(STEP_TIME);
  }

  if (isAmong(homePages)) params.showNavBack = true;

  const type = actionTypes.find(each => each === params.navigateType) ?? 'PUSH';
  if (type === 'POP' || type === 'POP_TO_TOP') return pop(type, asCount(params.count));
  const names = readyNavigator()?.getRootState()?.routeNames;
  const name = names?.find(each => each === page);
  if (!name) return Log.w('A link names no page : ', page);
  // If a screen replaced the home, there would be no way back.
  const isHomeLost = type === 'REPLACE' && stackRoutes().length === 1 && name !== 'Main';
  return openScreen(isHomeLost ? 'PUSH' : type, name, params);
}
