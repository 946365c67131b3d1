import React, {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {GLOBAL} from '#/common/Global';
import {isHdMode, scaleSize_portrait_real as unit, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {NavHeader} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {useBackKey} from '#/hooks/useBackKey';
import {useLeave} from '#/hooks/useLeave';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {webGameAddress} from '#/managers/runningGame/page';
import {renewGameTime} from '#/managers/TimeLimitManager/gameTime';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {CocosModule} from '#/service/CocosModule';
import {SoundService, VoiceType} from '#/service/SoundService';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {PageRoot} from '../PageRoot';

function endGame() {
  GLOBAL.isMainGameReady = false;
  // The engine does not run web games.
  if (webGameAddress(PackageManager.getInstance().getGameKey())) void GameManager.getInstance().handleGameExit();
  else void logFailure('Ending the game', () => CocosModule.exitGameFromRN());
}

/** Tells a child that today's game time is over. A parent can extend it. */
export function ParentalControl() {
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  // A link can open the route without any parameters.
  const {params} = useRoute<RouteProp<Partial<RouteParams>, 'parental-control'>>();
  const isLandscape = isHdMode() || Boolean(params?.isLandscape);
  const {width, height} = useDimensions();
  const {bottom} = useInitialSafeAreaInsets();
  const leave = useLeave();

  useEffect(() => void SoundService.getInstance().playEffect(VoiceType.LIMIT_GAME_TIME, false), []);
  useBackKey(() => true);

  const close = () => leave(() => setTimeout(endGame));
  const askParent = () =>
    navigation.navigate('verify', {
      page: 'Cocos',
      entryPoint: 'Cocos',
      isLandScape: isLandscape,
      callBack() {
        navigation.goBack();
        renewGameTime();
      },
    });

  const message = byLang(
    ['小朋友', '今天的游戏时间已结束', '明天再玩吧'].join(isLandscape ? '，' : '\n'),
    ['Well played!', 'Game time is over for today.', 'See you tomorrow!'].join(isLandscape ? ' ' : '\n'),
  );
  const {ipadbg1, ipadbg2, time_limit_popup: sleeper} = pictures;
  const ground = isLandscape ? ipadbg2 : ipadbg1;
  // A phone on its side has little room above the texts.
  const sleeperHeight = isLandscape ? 0.42 * height : unit(190);
  return (
    <PageRoot titleBar={null}>
      <Image source={ground.source} resizeMode="cover" style={{width, height}} />
      <View style={[styles.column, {bottom: isLandscape ? unit(19) : unit(93) + bottom}]}>
        <Image
          source={sleeper.source}
          style={{width: (sleeperHeight * sleeper.width) / sleeper.height, height: sleeperHeight}}
        />
        <HBase style={styles.message}>{message}</HBase>
        <TouchableScale style={[styles.button, isLandscape && styles.near]} onPress={askParent}>
          <HBase style={styles.label}>{Strings.time_control_unlock}</HBase>
        </TouchableScale>
        <HBase style={[styles.note, isLandscape && styles.near]}>{Strings.time_control_place}</HBase>
      </View>
      {isLandscape ? (
        <ClosePicture size={unit(28)} style={styles.close} onPress={close} />
      ) : (
        <NavHeader tintColor="white" goBack={close} />
      )}
    </PageRoot>
  );
}
export default ParentalControl;

const makeStyles = () =>
  StyleSheet.create({
    column: {position: 'absolute', alignSelf: 'center', alignItems: 'center'},
    message: {
      marginTop: unit(10),
      color: colors.white,
      fontSize: unit(20),
      lineHeight: unit(24),
      textAlign: 'center',
      textShadowColor: '#339f60',
      textShadowOffset: {width: 0, height: unit(2)},
      textShadowRadius: 0,
    },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      width: unit(220),
      height: unit(53),
      marginTop: unit(20),
      borderRadius: unit(26),
      backgroundColor: '#339f60',
    },
    near: {marginTop: unit(10)},
    label: {color: colors.white, fontSize: unit(18), lineHeight: unit(24)},
    note: {marginTop: unit(20), color: colors.white, fontSize: unit(13), lineHeight: unit(18), opacity: 0.8},
    close: {
      position: 'absolute',
      top: unit(20),
      right: unit(20),
      zIndex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      width: unit(40),
      height: unit(40),
    },
  });
