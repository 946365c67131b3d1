import {device} from '../../host/libraries/device';
import {storage} from '../../common/storege';
import {GLOBAL} from '#/common/Global';
import {ResourceId} from '#/data/Enumerations';
import {screenOptions, stackOptions, transparentPortraitOptions} from './options';
import {routeNames} from './routes';

const portrait = {platform: 'android', hd: false, lang: 'zh'} as const;
type Phone = {platform: 'android' | 'ios'; hd: boolean; lang: 'zh' | 'en'};

function hold({platform, hd, lang}: Phone) {
  device.set({platform});
  storage.set('is_hd_mode', String(hd));
  GLOBAL.shortLang = lang;
}

test.each<[Phone, ...Parameters<typeof screenOptions>, object]>([
  [portrait, 'Main', undefined, {}],
  // A game
  [portrait, 'Cocos', {isLandScape: true}, {orientation: 'landscape', presentation: 'fullScreenModal'}],
  [
    portrait,
    'Cocos',
    {isLandScape: false, isLandscape: true},
    {orientation: 'portrait_up', presentation: 'fullScreenModal', animation: 'slide_from_bottom'},
  ],
  [portrait, 'GameWeb', {resourceId: ResourceId.skipUnitTest, isLandScape: true}, {presentation: 'transparentModal'}],
  [{...portrait, platform: 'ios'}, 'Cocos', {gameKey: 'fun_practice'}, {presentation: 'containedTransparentModal'}],
  [{...portrait, hd: true}, 'Cocos', {}, {orientation: 'landscape', presentation: 'transparentModal'}],
  // The login
  [portrait, 'login', {presentation: 'push'}, {presentation: 'card', animation: 'slide_from_bottom'}],
  [portrait, 'login', undefined, {presentation: 'fullScreenModal', animation: 'default', gestureEnabled: false}],
  [portrait, 'login_en', {isLandscape: true}, {presentation: 'fullScreenModal', gestureEnabled: false}],
  [{...portrait, lang: 'en'}, 'login_en', {isLandscape: true}, {orientation: 'landscape_right'}],
  // A web page
  [portrait, 'CommonWeb', {}, {gestureEnabled: true}],
  [
    portrait,
    'CommonWeb',
    {orientation: 'landscape', gestureEnabled: false},
    {orientation: 'landscape', gestureEnabled: false},
  ],
  [{...portrait, hd: true}, 'CommonWeb', {orientation: 'portrait'}, {orientation: 'landscape'}],
])('%j: %s with %j', (phone, name, params, expected) => {
  hold(phone);
  const options = screenOptions(name, params);
  expect(options).toMatchObject(expected);
  // An undefined option would override the stack's default.
  expect(Object.values(options)).not.toContain(undefined);
});

test('Android keeps some screens upright', () => {
  hold(portrait);
  expect(transparentPortraitOptions({isLandScape: true}).orientation).toBe('portrait_up');
  hold({...portrait, platform: 'ios'});
  expect(transparentPortraitOptions({isLandScape: true}).orientation).toBe('landscape_right');
});

test('on iOS no page above a modal is a sheet, or a card below the modal', () => {
  hold({...portrait, platform: 'ios'});
  const [main, game] = [{key: '0', name: 'Main'} as const, {key: '1', name: 'Cocos'} as const];
  const above = routeNames.flatMap(name => [{}, {presentation: 'push'}].map(params => ({key: '2', name, params})));
  const shown = above.map(page => stackOptions([main, game, page], page).presentation ?? 'card');
  expect(new Set(shown)).toEqual(
    new Set(['fullScreenModal', 'transparentModal', 'containedModal', 'containedTransparentModal']),
  );
  const page = {key: '2', name: 'Settings'} as const;
  expect(stackOptions([main, page, game], page).presentation).toBeUndefined();
});
