import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H17, H22} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {pillLabel} from '#/component/pop_up_views/notice/PillButton';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';

interface Props {
  hide(): void;
  goBack(): void;
}

/** Asks a kid who leaves an unfinished section to stay. The back key leaves without asking again. */
export function LeavePop({hide, goBack}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal visible>
      <View style={styles.panel}>
        <H22 style={styles.title}>{Strings.practice_leave_title}</H22>
        <H15 style={styles.subtitle}>{Strings.practice_leave_subtitle}</H15>
        <Image source={pictures.skill_leave.source} style={styles.picture} />
        <View style={styles.buttons}>
          <TouchableScaleGesture style={styles.leave} onPress={goBack}>
            <H17 style={styles.faint}>{Strings.practice_leave_button_left}</H17>
          </TouchableScaleGesture>
          <TouchableScaleGesture style={styles.stay} onPress={hide}>
            <H17 style={pillLabel}>{Strings.practice_leave_button_right}</H17>
          </TouchableScaleGesture>
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () => {
  const {width, height} = pictures.skill_leave;
  const button = {height: scale(50), alignItems: 'center', justifyContent: 'center', borderRadius: scale(25)} as const;
  return StyleSheet.create({
    panel: {
      width: scale(315),
      height: scale(360),
      alignItems: 'center',
      justifyContent: 'space-between',
      padding: scale(24),
      borderRadius: scale(24),
      backgroundColor: colors.white,
    },
    title: {color: colors.ink},
    subtitle: {marginTop: scale(-6), textAlign: 'center', color: colors.body},
    picture: {width: scale(width), height: scale(height)},
    buttons: {alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between'},
    leave: {...button, width: scale(96)},
    faint: {color: colors.mute},
    stay: {...button, width: scale(158), backgroundColor: colors.yellow},
  });
};
