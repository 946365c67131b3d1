import React, {useState} from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14} from '#/component';
import {ConsentPopup, DocumentLink, type ConsentButtonProps} from '#/component/PrivacyPopupView/ConsentPopup';
import {Strings} from '#/resource/Strings';

type Props = ConsentButtonProps & {
  /** The user agreement. */
  onContentHotPress1(): void;
  /** The privacy policy. */
  onContentHotPress2(): void;
  /** The privacy policy for children. */
  onContentHotPress3(): void;
};

/** Asks for consent to the three documents of a login. It keeps the five callbacks of its first render. */
export function LoginPrivacyPopupView({onContentHotPress1, onContentHotPress2, onContentHotPress3, ...buttons}: Props) {
  const [open] = useState({terms: onContentHotPress1, policy: onContentHotPress2, children: onContentHotPress3});
  const styles = useStyleSheet(makeStyles);
  return (
    <ConsentPopup {...buttons} title={` ${Strings.privacy_tips} `} headerRise={34}>
      <H14 style={styles.sentence}>
        我同意<DocumentLink onPress={open.terms}>《用户协议》</DocumentLink>、
        <DocumentLink onPress={open.policy}>{Strings.razu_vivudu_protocal2}</DocumentLink>以及
        <DocumentLink onPress={open.children}>《儿童隐私政策》</DocumentLink>
      </H14>
    </ConsentPopup>
  );
}
export default LoginPrivacyPopupView;

const makeStyles = () =>
  StyleSheet.create({
    sentence: {
      marginHorizontal: scaleSize_portrait(6),
      lineHeight: scaleSize_portrait(22),
      textAlign: 'center',
      color: colors.mute,
    },
  });
