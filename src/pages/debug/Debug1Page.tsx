import React, {useEffect} from 'react';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {settings} from '../../../common/settings';
import {APP_SCHEME} from '#/common/Constants';
import {Host_Type} from '#/data/DataType';
import {PageType} from '#/data/Enumerations';
import type {RouteName, RouteParams} from '#/data/routes';
import {toast} from '#/managers/ToastManager';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {BackButton, TestButton, TestPage} from './TestPage';

const links = (): [name: string, page: RouteName][] => [
  [byLang('同步练', 'Practice'), 'Catalog'],
  [byLang('游戏', 'Games'), 'GameList'],
  [byLang('口算挑战', 'Mental maths'), 'OralCalcList'],
  [byLang('数学科普', 'Maths videos'), 'FunClassList'],
  [byLang('当前进行中的挑战赛', 'Running tournament'), 'FunClassList'],
];

const follow = (page: RouteName) =>
  void UrlNavigationService.getInstance().handleUrl(
    `${APP_SCHEME}://stack?para=${JSON.stringify({host: Host_Type.APP_PAGE, page})}`,
  );

const openWebPage = () =>
  readyNavigator()?.navigate('CommonWeb', {
    source: `${settings.cdn.default}h5/landing/test/index.html`,
    bgcolor: 'transparent',
    tintColor: '#ffffff',
    docFlow: false,
    title: '',
    isFullScreen: true,
  });
const openShoes = () => readyNavigator()?.navigate('DressSystem', {dressPageType: PageType.Outfits, productType: 5});

/** For testers: deep links, a toast, a web page in debug mode, and a jump with parameters. */
export function Debug1Page() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  useEffect(
    () => navigation.addListener('transitionEnd', ({data}) => console.log('transitionEnd', data)),
    [navigation],
  );
  return (
    <TestPage>
      <BackButton />
      <TestButton label="GO Debug2Page" onPress={() => navigation.push('debug2page')} />
      <TestButton
        label="Toast"
        activeScale={0.9}
        onPress={() => toast(byLang('非全屏页面里面弹Toast', 'A toast on an ordinary page'))}
      />
      {links().map(([name, page]) => (
        <TestButton key={name} label={`URLSchema: ${name}`} onPress={() => follow(page)} />
      ))}
      <TestButton
        label={byLang(
          '测试h5调试工具的切换功能(‘basePath:/test/’)',
          'Try the switch of the h5 debug tool (‘basePath:/test/’)',
        )}
        onPress={openWebPage}
      />
      <TestButton
        label={byLang('Test: 带参跳转装扮系统', 'Test: open the wardrobe with parameters')}
        onPress={openShoes}
      />
    </TestPage>
  );
}
