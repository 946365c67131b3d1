import React, {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Backdrop} from '#/component/Backdrop';
import {Glyph} from '#/component/Glyph';
import type {SpineHandle} from '#/component/SpineAnimationView';
import {SpineStage} from '#/component/SpineStage';
import {byLang} from '#/utils';
import {Dropdown} from './Dropdown';
import {PREVIEW_FOLDER, type SpineItem} from './skeletons';

type Props = {
  /** Native handle of the screen behind, which shows through blurred. */
  backgroundViewRef?: number;
  spineItem: SpineItem;
  closeSpineView: () => void;
};

/** Plays a skeleton over the whole screen, with a choice of its skins and animations. */
export function SpineView({backgroundViewRef, spineItem, closeSpineView}: Props) {
  const styles = useStyleSheet(makeStyles);
  const figure = useRef<SpineHandle>(null);
  const {folder, skeletonFileName, atlasFileName, actions, skins} = spineItem;
  return (
    <View style={StyleSheet.absoluteFill}>
      {backgroundViewRef ? (
        <Backdrop blurType="dark" blurAmount={4} overlayColor="rgba(0, 0, 0, 0.5)" style={StyleSheet.absoluteFill} />
      ) : (
        <View style={styles.plain} />
      )}
      <View pointerEvents="none" style={styles.box}>
        <SpineStage
          ref={figure}
          assetsPath={`/${PREVIEW_FOLDER}/${folder}/`}
          skeletonFileName={skeletonFileName}
          atlasFileName={atlasFileName}
          animationName={actions[0]}
          loop
          padding={[220, 0, 20, 0]}
          style={styles.figure}
        />
      </View>
      <TouchableScale
        accessibilityLabel={byLang('关闭', 'Close')}
        activeOpacity={0.9}
        style={styles.close}
        onPress={closeSpineView}
      >
        <Glyph name="back" size={scaleSize(30)} color={colors.white} />
      </TouchableScale>
      <Dropdown
        placeholder={byLang('选择皮肤', 'Skin')}
        names={skins}
        onChoose={name => figure.current?.toggleSkin(name)}
        style={[styles.picker, styles.skins]}
      />
      <Dropdown
        placeholder={byLang('选择动作', 'Animation')}
        names={actions}
        onChoose={name => figure.current?.setAnimation(0, name, true)}
        style={[styles.picker, styles.actions]}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    plain: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.85)'},
    box: {position: 'absolute', top: '50%', width: '100%', height: scaleSize(220), marginTop: -scaleSize(110)},
    figure: {position: 'absolute', top: scaleSize(20), width: '100%', height: scaleSize(280)},
    close: {
      position: 'absolute',
      top: scaleSize(50),
      width: scaleSize(50),
      height: scaleSize(50),
      alignItems: 'center',
      justifyContent: 'center',
    },
    // On a phone both together are a little wider than the place beside the button: the padding keeps them apart.
    picker: {position: 'absolute', top: scaleSize(50), width: '45%', paddingHorizontal: scaleSize(8)},
    skins: {left: scaleSize(50)},
    actions: {right: 0},
  });
