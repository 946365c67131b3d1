import {CommonActions, StackActions, type NavigationAction} from '@react-navigation/native';
import {omit} from 'es-toolkit';
import {settings} from '../../../common/settings';
import type {LoginRoadParams} from '#/data/types/account';
import {goToLogin, showLogin} from '#/flows/loginRoad';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {NotDefined, type Call} from './types';

/** A page can't send functions, so values in their place must not be called. */
const withoutListeners = (params: LoginRoadParams = {}) =>
  omit(params, ['callback', 'successCallback', 'finishLogin', 'finalFinishLogin']);

/** "login" means the login page of this build. */
function run(action: NavigationAction & {payload?: {name?: string; params?: LoginRoadParams}}) {
  if (action.payload?.name === 'login') goToLogin(withoutListeners(action.payload.params));
  else readyNavigator()?.dispatch(action);
}

/** Opens a web page above the current one. Returns to any other screen that is already open. */
function jump2AppPage({page, ...params}: {page: string; [param: string]: unknown}) {
  const open = page === 'CommonWeb' ? StackActions.push : CommonActions.navigate;
  run(open(page, params));
}

/** What a page may do with the navigation. */
const operations: Record<string, (...args: never[]) => void> = {
  navigate: (name: string, params?: object) => run(CommonActions.navigate(name, params)),
  goBack: () => readyNavigator()?.goBack(),
  dispatch: run,
};

/** Handlers that lead to another screen. */
export const navigationHandlers = {
  jump2AppPage,
  /** The lessons are on the home tab. */
  jump2LessonPage: () => jump2AppPage({page: 'Main', screen: 'Home'}),
  jump2GetLessonSuccess: () =>
    jump2AppPage({
      page: 'CommonWeb',
      source: `${settings.cdn.default}h5/landing/get-course/getLesson/GetLessonSuccess/`,
      title: byLang('领课成功', 'Course added'),
      bgcolor: 'rgb(255,255,255)',
    }),

  jump2Login: () => new Promise(resolve => showLogin(({status}) => resolve({isLogin: status === 'ok'}))),
  goToLogin(fields: LoginRoadParams, {callbacks: [onSuccess]}: Call) {
    goToLogin({successCallback: 'successCallback' in fields ? undefined : onSuccess, ...withoutListeners(fields)});
  },

  navigation({function: name, args = []}: {function: string; args?: never[]}) {
    if (!Object.hasOwn(operations, name)) throw new NotDefined();
    return readyNavigator() && operations[name]!(...args);
  },
};
