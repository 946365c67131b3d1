import React, {useState, type ReactNode} from 'react';
import {Image, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {once} from 'es-toolkit';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {CustomizeModal} from '../CustomizeModal';
import {Keyframes, type Keyframe} from '../Keyframes';
import {H15, H17, H20} from '../StyledText';
import {MainButton} from '../MainButton';
import {TouchableScale} from '../TouchableScale';

/** The caller's settings for the two buttons. The popup keeps the actions that it gets when it opens. */
export type ConsentButtonProps = {
  onPositivePress?: () => void;
  onNegativePress?: () => void;
  negativeButtonStyle?: StyleProp<ViewStyle>;
  positiveButtonTextStyle?: StyleProp<TextStyle>;
  negativeButtonTextStyle?: StyleProp<TextStyle>;
};

type Props = ConsentButtonProps & {
  title: string;
  /** How far the picture rises above the card, in design units. */
  headerRise: number;
  overlayStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Delay before an action runs, so that the button can show the press, in ms. */
const FEEDBACK = 300;

const popIn: Keyframe[] = [
  {opacity: 0, transform: [{scale: 0.85}]},
  {opacity: 1, transform: [{scale: 1.02}], at: 0.7},
  {opacity: 1, transform: [{scale: 1}]},
];

/** Runs the action at most once, even if the popup has unmounted in the meantime. */
function useAnswer(action?: () => void) {
  const [answer] = useState(() => once(() => void setTimeout(() => action?.(), FEEDBACK)));
  return answer;
}

type LinkProps = {style?: TextStyle; onPress?: () => void; children: string};

/** A document's name inside a sentence. */
export const DocumentLink = ({style, onPress, children}: LinkProps) => (
  <Text accessibilityRole="link" style={[link, style]} onPress={() => onPress?.()}>
    {children}
  </Text>
);
const link = {color: '#2f7cf6'};

/** The card on which the rabbit asks for consent. It never closes itself, and leaves the back key to the page below. */
export function ConsentPopup({title, headerRise, overlayStyle, children, ...buttons}: Props) {
  const agree = useAnswer(buttons.onPositivePress);
  const refuse = useAnswer(buttons.onNegativePress);
  const styles = useStyleSheet(makeStyles);
  const rise = scaleSize_portrait(headerRise);
  const belowHeader = scaleSize_portrait(Images.COMPONENT.PRIVACY_HEADER.height - headerRise + 18);
  return (
    <CustomizeModal visible style={overlayStyle}>
      <Keyframes frames={popIn} duration={280} easing="ease-out" style={[styles.popup, {paddingTop: rise}]}>
        <View style={[styles.card, {paddingTop: belowHeader}]}>
          <H20 accessibilityRole="header" style={styles.title}>
            {title}
          </H20>
          {children}
          <MainButton
            isDeep
            height={55}
            style={styles.agree}
            label={
              <H17 style={[styles.agreeText, buttons.positiveButtonTextStyle]}> {Strings.agree_and_continue} </H17>
            }
            onPress={agree}
          />
          <TouchableScale activeScale={0.92} style={[styles.refuse, buttons.negativeButtonStyle]} onPress={refuse}>
            <H15 style={[styles.refuseText, buttons.negativeButtonTextStyle]}>{Strings.not_agree}</H15>
          </TouchableScale>
        </View>
        <Image source={Images.COMPONENT.PRIVACY_HEADER.source} style={styles.header} />
      </Keyframes>
    </CustomizeModal>
  );
}

function makeStyles() {
  const unit = scaleSize_portrait;
  const {width, height} = Images.COMPONENT.PRIVACY_HEADER;
  return StyleSheet.create({
    popup: {width: unit(width)},
    header: {position: 'absolute', top: 0, width: unit(width), height: unit(height)},
    card: {
      alignItems: 'center',
      paddingHorizontal: unit(25),
      paddingBottom: unit(8),
      borderRadius: unit(20),
      backgroundColor: colors.white,
      boxShadow: '0 8px 30px rgba(31, 39, 62, 0.18)',
    },
    title: {marginBottom: unit(10), textAlign: 'center', color: colors.ink},
    agree: {width: scaleSize_portrait(245), marginTop: unit(18)},
    agreeText: {
      color: colors.white,
      textShadowColor: '#c96a00',
      textShadowOffset: {width: 0, height: 1},
      textShadowRadius: 2,
    },
    refuse: {height: unit(44), justifyContent: 'center', paddingHorizontal: unit(24)},
    refuseText: {color: colors.mute},
  });
}
