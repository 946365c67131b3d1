import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {VerifyPopupManager, type GateDisplay} from '#/managers/VerifyPopupManager';
import {renderPages, routeName, setLanguage, settle} from '#/testing';
import {RateThisApp} from '.';

const open = () =>
  renderPages({Main: null, dialog: RateThisApp, ContactUsWeb: null, CommonWeb: null}, [
    {name: 'Main'},
    {name: 'dialog'},
  ]);
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));

test.each([
  ['zh', '联系我们', 'ContactUsWeb', {bgcolor: 'rgb(248,202,0)', docFlow: true, title: '联系我们'}],
  ['en', 'Contact us', 'CommonWeb', {bgcolor: 'transparent', title: '', presentation: 'fullScreenModal'}],
] as const)('in the %s build the makers are reached on their page', async (build, label, name, params) => {
  setLanguage(build);
  await open();
  await press(label);
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name, params});
});

test('a good rating leads to the store, after the parent gate', async () => {
  setLanguage('zh');
  let pass: ((isPassed: boolean) => void) | undefined;
  const gate: GateDisplay = {
    setCallback(callback) {
      pass = callback;
      return gate;
    },
    show() {},
    hide() {},
  };
  VerifyPopupManager.getInstance().setNumberScriptVerifyViewRef(gate);
  await open();
  await press('3星');
  expect(screen.queryByText('去商店评分')).toBeNull();
  await press('4星');
  await press('去商店评分');
  expect(routeName()).toBe('dialog');
  await act(async () => pass!(true));
  await settle();
  expect([routeName(), device.log.at(-1)]).toEqual(['Main', expect.stringMatching(/^opens .*store/)]);
});
