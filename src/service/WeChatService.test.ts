import {device} from '../../host/libraries/device';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {setLanguage} from '#/testing';
import {WeChatService} from './WeChatService';

test('on iOS a link from WeChat is followed once, and only in the Chinese build', async () => {
  const handleUrl = jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockResolvedValue(undefined);
  device.set({platform: 'ios'});
  for (const build of ['en', 'zh'] as const) {
    setLanguage(build);
    const weChat = new WeChatService();
    await Promise.all([weChat.init(), weChat.init()]);
    device.otherApps.open('weChat', `link in ${build}`);
  }
  expect(handleUrl.mock.calls).toEqual([['link in zh']]);
});
