import React, {useContext} from 'react';
import {createBottomTabNavigator, type BottomTabBarProps} from '@react-navigation/bottom-tabs';
import type {RouteParams} from '#/data/routes';
import {TabType} from '#/data/tabTypes';
import {discoverPage} from '#/data/webPages';
import {tabLayout} from '#/Navigator/screenLayouts';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {byLang} from '#/utils';
import type {OnLessonClicked} from '../Utils';
import {TabBar} from './TabBar';
import {tabPages} from './tabs';

const Tabs = createBottomTabNavigator<Pick<RouteParams, TabType>>();

const renderTabBar = (props: BottomTabBarProps) => <TabBar {...props} />;

/**
 * The tabs that the configuration names; without any, the home alone. Each mounts when it is first shown, and stays
 * mounted.
 */
export function PortraitTabs({onLessonClicked}: {onLessonClicked: OnLessonClicked}) {
  const config = useContext(TabConfigContext);
  const items = config.tab.length ? config.tab : [{type: TabType.Home, label: byLang('首页', 'Home')}];
  return (
    <Tabs.Navigator
      initialRouteName={items.find(({type}) => type === config.default)?.type}
      backBehavior="none"
      screenOptions={{headerShown: false}}
      screenLayout={tabLayout}
      tabBar={renderTabBar}
    >
      {items.map(({type, label}) => {
        const Page = tabPages[type];
        return (
          <Tabs.Screen
            key={type}
            name={type}
            options={{title: label}}
            initialParams={type === TabType.Discover ? discoverPage() : undefined}
          >
            {props => <Page {...props} {...(type === TabType.Home && {onLessonClicked})} />}
          </Tabs.Screen>
        );
      })}
    </Tabs.Navigator>
  );
}
