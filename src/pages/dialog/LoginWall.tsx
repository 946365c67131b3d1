import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {ClosePicture} from '#/component/ClosePicture';
import type {DialogProps} from '#/data/types/dialogs';
import {goToRegister} from '#/flows/loginRoad';
import {useLeave} from '#/hooks/useLeave';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {PicturePrompt} from './PicturePrompt';

/** Asks a guest to log in. The button opens the registration, unless `callback` does something else. */
export function LoginWall({callback = () => goToRegister()}: DialogProps<'LoginWall'>) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  return (
    <View style={styles.page}>
      <PicturePrompt
        picture={{
          source: byLang(pictures.login_wall, pictures.login_wall_en).source,
          label: byLang('登录后继续学习', 'Log in to keep going'),
          style: styles.picture,
        }}
        button={{label: byLang('立即登录', 'Log in'), style: styles.button}}
        onPress={() => leave(callback)}
      />
      <ClosePicture size={unit(28)} activeScale={0.99} style={styles.close} onPress={() => leave()} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.7)'},
    picture: {width: unit(305), height: unit(354)},
    button: {bottom: unit(20), width: unit(252), height: unit(56)},
    close: {margin: unit(15)},
  });
