// The carrier's page for a login with one tap. It is no screen of the app: it lies over all of them until it is closed.
import type {OneLoginResult} from '../../modules/OneLoginModule';
import {device} from '../libraries/device';

const NUMBER = '13800000001';

const style = `
.carrier { position: fixed; inset: 0; z-index: 9; display: grid; place-content: center; gap: 16px; background: #fff;
  font: 16px/1.5 system-ui; text-align: center; color: #1f273e; }
.carrier strong { font-size: 28px; }
.carrier button { padding: 12px 28px; border: 0; border-radius: 24px; background: #f5f7fa; font: inherit; }
.carrier .main { background: #2f7cf6; color: #fff; }
.carrier .close { position: absolute; top: 34px; left: 16px; padding: 4px 14px; }
`;

let isReady = false;
let page: HTMLElement | undefined;
const fetchToken = () => {
  isReady = device.settings.oneTapLogin;
};

function button(label: string, className: string, press: () => void) {
  const made = document.createElement('button');
  return Object.assign(made, {textContent: label, className, onclick: press});
}

export const oneLogin = {
  init() {},
  register: fetchToken,
  renewPreGetToken: fetchToken,
  isPreGetTokenResultValidate: () => isReady,
  requestToken(_options: object, onResult: (result: OneLoginResult) => void) {
    const number = document.createElement('strong');
    number.textContent = NUMBER.replace(/^(...)..../, '$1****');
    const sheet = document.createElement('style');
    sheet.textContent = style;
    page?.remove();
    page = document.createElement('div');
    page.className = 'carrier';
    const ids = {process_id: 'browser', processID: 'browser', app_id: 'browser', appID: 'browser'};
    page.append(
      sheet,
      button('✕', 'close', () => onResult({errorCode: '-20302'})),
      number,
      button('本机号码一键登录', 'main', () => {
        if (device.settings.network === 'none') return onResult({errorCode: '-20200'});
        // Each token is good for one login.
        isReady = false;
        return onResult({status: 200, ...ids, token: `phone-${NUMBER}`, authcode: '0000'});
      }),
      button('其他方式登录', '', () => onResult({errorCode: '-20303'})),
    );
    document.body.append(page);
  },
  async dismiss() {
    page?.remove();
  },
};
