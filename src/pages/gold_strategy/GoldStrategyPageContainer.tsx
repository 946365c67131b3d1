import React from 'react';
import {useNavigation} from '@react-navigation/native';
import {useAppSelector} from '#/state/AppStore';
import {GoldStrategyPage, type GoldStrategyNavigation} from './GoldStrategyPage';

export function GoldStrategyPageContainer() {
  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  const navigation = useNavigation<GoldStrategyNavigation>();
  return <GoldStrategyPage is_registered_user={Boolean(isRegistered)} navigation={navigation} />;
}
