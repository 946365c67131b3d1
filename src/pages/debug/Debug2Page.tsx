import React from 'react';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import type {RouteParams} from '#/data/routes';
import {toast} from '#/managers/ToastManager';
import {byLang} from '#/utils';
import {BackButton, TestButton, TestPage} from './TestPage';

/** For testers: a toast over a full-screen page. */
export function Debug2Page() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  return (
    <TestPage>
      <BackButton />
      <TestButton label="GO Debug3Page" onPress={() => navigation.replace('debug3page')} />
      <TestButton
        label="Toast"
        activeScale={0.9}
        onPress={() => toast(byLang('全屏页面里面弹Toast', 'A toast on a full-screen page'))}
      />
    </TestPage>
  );
}
