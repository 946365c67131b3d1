import React, {useState} from 'react';
import {useNavigation, useRoute} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {platform} from '../../common/platform';
import {OverFullScreen} from '#/component/OverFullScreen';
import type {RouteParams} from '#/data/routes';
import {isModal, type Screen} from './options';

/** A screen above a modal is presented as a modal too. A dialog alone stays below the root's overlays. */
function needsHost(routes: readonly Screen[], key: string) {
  const place = routes.findIndex(route => route.key === key);
  return routes.slice(0, place + 1).some((route, i) => isModal(route) && (i < place || route.name !== 'dialog'));
}

/** On iOS a modal covers the root's overlay host, so such a screen gets its own for toasts, warnings and popups. */
export function ModalOverlayHost() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  const {key} = useRoute();
  const [isNeeded] = useState(() => platform.name === 'ios' && needsHost(navigation.getState().routes, key));
  return isNeeded && <OverFullScreen />;
}
