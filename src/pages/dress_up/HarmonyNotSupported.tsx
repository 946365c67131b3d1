import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {platform} from '../../../common/platform';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H20} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {useLeave} from '#/hooks/useLeave';
import {Strings} from '#/resource/Strings';

type Props = {
  title?: string;
  content1?: string;
  content2?: string;
  button2Title?: string;
  confirm: () => void;
  /** Of the card. */
  style?: StyleProp<ViewStyle>;
  /** Of the button. */
  confirmStyle?: StyleProp<ViewStyle>;
};

/** A notice with one button. The hardware back key leaves the screen below it. */
export function HarmonyNotSupportedPop(props: Props) {
  const {title, content1, content2, button2Title, confirm, style, confirmStyle} = props;
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal animatableVisibility>
      <View style={[styles.card, style]}>
        <H20 style={styles.title}>{title || Strings.grade_tips_title}</H20>
        <H15 style={styles.text}>{content1 || Strings.grade_tips_content1}</H15>
        {content2 && <H15 style={styles.text}>{content2}</H15>}
        <TouchableScaleGesture accessibilityRole="button" style={[styles.button, confirmStyle]} onPress={confirm}>
          <H20 style={styles.label}>{button2Title || Strings.grade_tips_button_right}</H20>
        </TouchableScaleGesture>
      </View>
    </CustomizeModal>
  );
}

function Notice({content}: {content?: string}) {
  const leave = useLeave();
  // Chinese in both builds: only Chinese phones run HarmonyOS.
  return (
    <HarmonyNotSupportedPop
      title="提示"
      content1={`鸿蒙的${content || '装扮'}功能还在抓紧适配中～`}
      button2Title="好的"
      confirm={() => leave()}
    />
  );
}

/** On HarmonyOS it tells that a feature, by default the wardrobe, is still missing, and leaves the screen. */
export const HarmonyNotSupported = ({content}: {content?: string}) =>
  platform.name === 'harmony' && <Notice content={content} />;

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(300),
      alignItems: 'center',
      padding: scale(24),
      borderRadius: scale(24),
      backgroundColor: colors.white,
    },
    title: {color: colors.body},
    text: {marginTop: scale(12), color: 'rgba(78, 84, 102, 0.7)', textAlign: 'center', lineHeight: scale(22)},
    button: {
      width: scale(200),
      height: scale(48),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: scale(22),
      borderRadius: scale(24),
      backgroundColor: colors.yellow,
    },
    label: {
      color: colors.white,
      textShadowColor: 'rgba(31, 39, 62, 0.55)',
      textShadowOffset: {width: 0, height: 1},
      textShadowRadius: 2,
    },
  });
