// Reports conversions to the ad platform of the store from which the app was installed. Each reporter checks the store
// by itself, so at most one of them sends anything.
import {OpenInstallModule} from '../../../../modules/OpenInstallModule';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {logEventToAppsFlyer} from '../appsFlyer';
import type {Properties} from '../names';
import {uploadOppoLog} from './oppo';
import {describeFailure} from './request';
import {reportToQQApp} from './tencent';
import {uploadVIVOLog} from './vivo';
import {uploadXiaomiLog} from './xiaomi';

/** The name of a conversion on each platform. */
type Conversion = {
  appsFlyer: [name: string, properties: Properties];
  oppo: number;
  vivo: string;
  tencent: string;
  xiaomi: keyof typeof settings.ads.xiaomi.conversions;
};
const conversions = {
  registration: {
    appsFlyer: ['af_complete_registration', {af_registration_method: 'email', af_revenue: 0}],
    oppo: 2,
    vivo: 'REGISTER',
    tencent: 'REGISTER',
    xiaomi: 'APP_REGISTER',
  },
  activation: {
    appsFlyer: ['af_activate', {af_rating_value: 0}],
    oppo: 1,
    vivo: 'ACTIVATION',
    tencent: 'ACTIVATE_APP',
    xiaomi: 'APP_ACTIVE_NEW',
  },
  keyAction: {
    appsFlyer: ['af_content_view', {af_revenue: 0}],
    oppo: 20,
    vivo: 'ONE_DIALOGUE',
    tencent: 'VIEW_CONTENT',
    xiaomi: 'APP_ADDICTION',
  },
} satisfies Record<string, Conversion>;

/** A failed report stops neither the others nor the app. */
async function quietly<Reply>(name: string, send: () => Promise<Reply>) {
  try {
    return await send();
  } catch (reason) {
    console.warn(`The report to ${name} fails : `, describeFailure(reason));
    return undefined;
  }
}

function report({appsFlyer, oppo, vivo, tencent, xiaomi}: Conversion) {
  if (GLOBAL.shortLang === 'en') logEventToAppsFlyer(...appsFlyer);
  void quietly('OPPO', () => uploadOppoLog({dataType: oppo}));
  void quietly('vivo', () => uploadVIVOLog({dataList: [{cvType: vivo}]}));
  void quietly('Tencent', () => reportToQQApp({action_type: tencent}));
  return quietly('Xiaomi', () => uploadXiaomiLog({conv_type: xiaomi, ...settings.ads.xiaomi.conversions[xiaomi]}));
}

/**
 * Reports a new account. Like the two below, it never rejects, and resolves with Xiaomi's reply if that platform has
 * accepted the report.
 */
export function reportRegister() {
  void quietly('OpenInstall', async () => OpenInstallModule?.reportRegister?.());
  return report(conversions.registration);
}

/** The first start. */
export const uploadAppActive = () => report(conversions.activation);

/** The first game. */
export function uploadCriticalAction() {
  void quietly('OpenInstall', async () => OpenInstallModule?.reportEffectPoint?.('enter_cocos', 0, null));
  return report(conversions.keyAction);
}
