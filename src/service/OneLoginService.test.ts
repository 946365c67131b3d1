import {device} from '../../host/libraries/device';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {OneLoginService} from './OneLoginService';

const track = jest.spyOn(AnalyticsModule, 'track').mockReturnValue();
const reports = () => track.mock.calls.map(([, properties]) => String(properties?.fail_reason).split(' : ')[1]);

beforeEach(() => {
  jest.useFakeTimers();
  track.mockClear();
});
afterEach(() => jest.useRealTimers());

test.each([
  {oneTapLogin: true, after: 200},
  {oneTapLogin: false, after: 10_200},
])('a token fetched in advance: $oneTapLogin', ({oneTapLogin, after}) => {
  device.set({oneTapLogin});
  OneLoginService.renewPreGetToken();
  jest.advanceTimersByTime(after - 1);
  expect(reports()).toEqual(['renewPreGetToken']);
  jest.advanceTimersByTime(20_000);
  expect(reports()).toEqual(['renewPreGetToken', `canGetOneLoginToken result: ${oneTapLogin}`]);
});

test('the hook can keep a result from being sent to the server', async () => {
  const send = jest.spyOn(window, 'fetch');
  const attempt = OneLoginService.oneLogin({}, ({status}) => status === 200);
  document.querySelector<HTMLElement>('.carrier .main')!.click();
  expect(await attempt).toBeUndefined();
  expect(send).not.toHaveBeenCalled();
});

test("only the last attempt gets a result of the carrier's page, and only the first result", async () => {
  const hook = jest.fn(() => true);
  // The parent has skipped the login on this page.
  void OneLoginService.oneLogin({}, hook);
  const attempt = OneLoginService.oneLogin({}, hook);
  const button = document.querySelector<HTMLElement>('.carrier .main')!;
  button.click();
  button.click();
  await attempt;
  expect(hook).toHaveBeenCalledTimes(1);
});
