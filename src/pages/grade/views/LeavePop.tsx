import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H20} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {pillLabel} from '#/component/pop_up_views/notice/PillButton';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {Strings} from '#/resource/Strings';

/** Missing or empty texts are those of the grade change; an empty `content2` leaves its line out. */
export interface LeavePopProps {
  title?: string;
  content1?: string;
  content2?: string;
  button1Title?: string;
  button2Title?: string;
  /** Leaves out the first button. */
  isNotice?: boolean;
  cancel?: () => void;
  confirm?: () => void;
  /** For the card, which grows with its texts. */
  style?: StyleProp<ViewStyle>;
  cancelStyle?: StyleProp<ViewStyle>;
  confirmStyle?: StyleProp<ViewStyle>;
}

/** A confirmation or a notice. It shows while its page renders it, and leaves the back key to that page. */
export function LeavePop({title, content1, content2, button1Title, button2Title, isNotice, ...props}: LeavePopProps) {
  const styles = useStyleSheet(makeStyles);
  const button = (label: string, style: StyleProp<ViewStyle>, onPress?: () => void) => (
    <TouchableScaleGesture activeScale={0.9} style={[styles.button, style]} onPress={onPress}>
      <H20 allowFontScaling={false} style={pillLabel}>
        {label}
      </H20>
    </TouchableScaleGesture>
  );
  return (
    <CustomizeModal animatableVisibility>
      <View style={[styles.card, props.style]}>
        <H20 style={styles.title}>{title || Strings.grade_tips_title}</H20>
        <H15 style={[styles.line, styles.firstLine]}>{content1 || Strings.grade_tips_content1}</H15>
        {Boolean(content2) && <H15 style={styles.line}>{content2}</H15>}
        <View style={[styles.buttons, isNotice && styles.oneButton]}>
          {!isNotice &&
            button(button1Title || Strings.grade_tips_button_left, [styles.cancel, props.cancelStyle], props.cancel)}
          {button(button2Title || Strings.grade_tips_button_right, [styles.confirm, props.confirmStyle], props.confirm)}
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(310),
      minHeight: scale(230),
      alignItems: 'center',
      paddingBottom: scale(13),
      borderRadius: scale(15),
      backgroundColor: colors.white,
    },
    title: {marginTop: scale(40), color: 'rgb(46, 51, 63)'},
    line: {marginHorizontal: scale(20), lineHeight: scale(20), textAlign: 'center', color: 'rgba(46, 51, 63, 0.7)'},
    firstLine: {marginTop: scale(19), marginBottom: scale(9)},
    buttons: {
      alignSelf: 'stretch',
      flexDirection: 'row',
      justifyContent: 'space-between',
      marginTop: scale(35),
      paddingHorizontal: scale(25),
    },
    oneButton: {justifyContent: 'center'},
    button: {
      width: scale(125),
      height: scale(50),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scale(24),
    },
    cancel: {backgroundColor: 'rgb(204, 204, 204)'},
    confirm: {backgroundColor: colors.yellow},
  });
