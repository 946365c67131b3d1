import React, {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {colors} from '#/common/theme';
import {H28} from '#/component';
import {RootPage} from '#/component/RootPage';
import type {RouteParams} from '#/data/routes';

function Name({name}: {name: string}) {
  return (
    <View style={styles.page}>
      <H28>{name}</H28>
    </View>
  );
}
const LandscapeView = () => <Name name="LandscapeView" />;
const PortraitView = () => <Name name="PortraitView" />;

/** For testers: turns with the phone, and shows that the layout does not. */
export function DebugLandscapePage() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  useEffect(() => navigation.setOptions({orientation: 'all'}), [navigation]);
  return <RootPage landscapeRender={LandscapeView} portraitRender={PortraitView} />;
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.cloud},
});
