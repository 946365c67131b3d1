import {cleanup, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {BindOfficialAccountManager} from '#/managers/BindOfficialAccountManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, postToBackend, renderPages, resetUser, settle, signInGuest} from '#/testing';
import {TxServiceAttentionPageContainer} from './TxServiceAttentionPage';

const manager = BindOfficialAccountManager.getInstance();
const open = () => renderPages({TxServiceAttention: TxServiceAttentionPageContainer});
const pressCopy = () => fireEvent.click(screen.getByRole('button', {name: '复制并打开微信'}));

beforeAll(connectBackend);
beforeEach(async () => {
  resetUser();
  device.clipboard = '';
  await signInGuest();
});
afterEach(cleanup);

test("a guest has no code; an account's code shows once it has loaded, and can be copied", async () => {
  await open();
  pressCopy();
  await settle();
  expect([manager.getBindCode(), device.clipboard]).toEqual(['', '']);
  expect(screen.queryByLabelText('二维码')).toBeNull();
  cleanup();

  const {data} = await postToBackend<{user_token: string}>('/geetest_onelogin', {token: 'phone-13800000001'});
  store.dispatch(updateUser({user_token: data!.user_token, is_registered_user: true}));
  await open();
  expect(await screen.findByLabelText('二维码')).toBeTruthy();
  const {textContent} = await screen.findByText(/^TB\d+$/);
  pressCopy();
  expect(device.clipboard).toBe(textContent);
});

test('a status of null is requested again, and a numeric code becomes text', async () => {
  const service = FunService.getInstance();
  const status = jest.spyOn(service, 'getTxAttentionBindStatus').mockResolvedValueOnce({data: null as never});
  jest.spyOn(service, 'getTxAttentionBindCode').mockResolvedValueOnce({data: 12 as never});
  store.dispatch(updateUser({is_registered_user: true}));
  manager.checkBindInfo();
  await settle();
  expect([manager.getBindStatus(), manager.getBindCode()]).toEqual([false, '12']);
  expect(status).toHaveBeenCalledTimes(2);
});

test('a code that arrives after a change of user is ignored, and the previous one is cleared', async () => {
  store.dispatch(updateUser({is_registered_user: true}));
  manager.bindCode = 'old';
  const reply = holdReply('get_tx_attention_bind_code');
  manager.checkBindCode();
  await settle();
  resetUser();
  DataDB.login(false, 1, 'other');
  reply.release();
  await settle();
  expect(manager.bindCode).toBeUndefined();
});
