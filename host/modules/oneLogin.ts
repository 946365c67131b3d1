// The carrier's page for a login with one tap. It is no screen of the app: it lies over all of them until it is closed.
import {bust} from '../../content/art/cast';
import {C, picture} from '../../content/art/kit';
import type {OneLoginResult} from '../../modules/OneLoginModule';
import {device} from '../libraries/device';
import {oneLoginEvents} from '../libraries/nativeEvents';
import {BackHandler} from '../libraries/uiKit/BackHandler';

const NUMBER = '13800000001';

const style = `
.carrier { position: fixed; inset: 0; z-index: 9; display: grid; place-content: center; gap: 16px;
  background: linear-gradient(#d9edff, #fff 60%); font: 16px/1.5 HanSans, system-ui; text-align: center; color: ${C.ink}; }
.carrier svg { justify-self: center; width: 132px; height: 132px; border-radius: 36px; background: ${C.yellow}; }
.carrier strong { font-size: 28px; }
.carrier small { margin: -14px 0 18px; color: ${C.mute}; }
.carrier button { padding: 12px 56px; border: 0; border-radius: 24px; background: ${C.cloud}; font: inherit; }
.carrier button:active { scale: 0.96; }
.carrier .main { background: #2f7cf6; color: #fff; }
.carrier .close { position: absolute; top: 34px; left: 16px; padding: 4px 14px; background: #fff; }
.carrier .skip { position: absolute; top: 34px; right: 16px; padding: 4px 14px; background: #fff; }
`;

let isReady = false;
let page: HTMLElement | undefined;
let backKey: {remove(): void} | undefined;
function closePage() {
  page?.remove();
  backKey?.remove();
}
const fetchToken = () => {
  isReady = device.settings.oneTapLogin;
};

function button(label: string, className: string, press: () => void) {
  const made = document.createElement('button');
  return Object.assign(made, {textContent: label, className, onclick: press});
}

export const oneLogin = {
  ...oneLoginEvents.counters,
  init() {},
  register: fetchToken,
  renewPreGetToken: fetchToken,
  isPreGetTokenResultValidate: () => isReady,
  requestToken({skipLabel, pullAuthVCStyle}: Record<string, unknown>) {
    function onResult(result: OneLoginResult) {
      // On iOS a pushed page is a screen of the stack, and the app's next screen replaces it.
      if (device.settings.platform === 'ios' && pullAuthVCStyle === 'push') closePage();
      oneLoginEvents.send('onOneLoginResult', result);
    }
    closePage();
    page = document.createElement('div');
    page.className = 'carrier';
    page.innerHTML = `<style>${style}</style>${picture(100, 100, [bust('rabbit')], -8, -6)}
      <strong>${NUMBER.replace(/^(...)..../, '$1****')}</strong><small>由运营商提供认证服务</small>`;
    const ids = {process_id: 'browser', processID: 'browser', app_id: 'browser', appID: 'browser'};
    page.append(
      button('✕', 'close', () => onResult({errorCode: '-20302'})),
      button('本机号码一键登录', 'main', () => {
        if (device.settings.network === 'none') return onResult({errorCode: '-20200'});
        // Each token is good for one login.
        isReady = false;
        return onResult({status: 200, ...ids, token: `phone-${NUMBER}`, authcode: '0000'});
      }),
      button('其他方式登录', '', () => onResult({errorCode: '-20303'})),
    );
    if (typeof skipLabel === 'string') {
      page.append(button(skipLabel, 'skip', () => oneLoginEvents.send('onOneLoginSkip', undefined)));
    }
    document.body.append(page);
    backKey = BackHandler.addEventListener('hardwareBackPress', () => {
      onResult({errorCode: '-20301'});
      return true;
    });
  },
  async dismiss() {
    closePage();
  },
};
