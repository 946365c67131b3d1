import React, {useState} from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {H14} from '../StyledText';
import {ConsentPopup, DocumentLink, type ConsentButtonProps} from './ConsentPopup';

export {AndroidPrivacyPopup} from './AndroidPrivacyPopup';

type Props = ConsentButtonProps & {
  /** Opens the terms of use. */
  onContentHotPress1(): void;
  /** Opens the privacy policy. */
  onContentHotPress2(): void;
  overlayStyle?: StyleProp<ViewStyle>;
};

/** Asks for consent before the app continues. It keeps the four actions that it gets when it opens. */
export function PrivacyPopupView({onContentHotPress1, onContentHotPress2, ...popup}: Props) {
  const [open] = useState({terms: onContentHotPress1, policy: onContentHotPress2});
  const styles = useStyleSheet(makeStyles);
  const blank = byLang('', ' ');
  return (
    <ConsentPopup
      {...popup}
      title={byLang(Strings.privacy_tips, "We'll need your permission to proceed")}
      headerRise={45}
    >
      <H14 style={[styles.text, styles.greeting]}>{Strings.user_privacy_content1}</H14>
      <H14 style={styles.text}>
        {Strings.user_privacy_content2 + blank}
        <DocumentLink onPress={open.terms}>{Strings.razu_vivudu_protocal1}</DocumentLink>
        {byLang(' 和 ', ' and ')}
        <DocumentLink onPress={open.policy}>{Strings.razu_vivudu_protocal2}</DocumentLink>
        {blank + Strings.user_privacy_content3}
      </H14>
    </ConsentPopup>
  );
}
export default PrivacyPopupView;

const makeStyles = () =>
  StyleSheet.create({
    text: {lineHeight: scaleSize_portrait(22), textAlign: 'center', color: colors.body},
    greeting: {marginBottom: scaleSize_portrait(4), color: colors.ink},
  });
