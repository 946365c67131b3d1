import React from 'react';
import {Linking, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {PRIVACY_URL_EN, TEARMS_OF_SERVICE_URL_EN} from '#/common/Constants';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {Strings} from '#/resource/Strings';
import {Log} from '#/utils/LogUtils';
import {TextLink} from '../views/TextLink';

async function openInBrowser(address: string) {
  try {
    if (await Linking.canOpenURL(address)) await Linking.openURL(address);
  } catch (error) {
    Log.w('The browser does not open : ', error);
  }
}

/** The terms that the user accepts by continuing. `page` is the prefix of the click names. */
export function Terms({page, style}: {page: 'login' | 'register'; style?: StyleProp<ViewStyle>}) {
  const styles = useStyleSheet(makeStyles);
  const link = (text: string, id: string, address: string) => (
    <TextLink
      textStyle={styles.link}
      sensorsdataparams={{$element_id: `${page}_${id}`}}
      onPress={() => void openInBrowser(address)}
    >
      {text}
    </TextLink>
  );
  return (
    <View style={[styles.terms, style]}>
      <HBase style={styles.text}>{Strings.register_tips}</HBase>
      <View style={styles.row}>
        {link(Strings.terms_of_services, 'tearms', TEARMS_OF_SERVICE_URL_EN)}
        <HBase style={styles.text}>{Strings.and}</HBase>
        {link(Strings.privacy, 'privacy', PRIVACY_URL_EN)}
      </View>
    </View>
  );
}

function makeStyles() {
  const letters = {fontSize: scaleSize_portrait(13), lineHeight: scaleSize_portrait(20)};
  return StyleSheet.create({
    terms: {alignItems: 'center'},
    row: {flexDirection: 'row', gap: scaleSize_portrait(4)},
    text: {...letters, color: '#efebff'},
    link: {...letters, color: colors.white, textDecorationLine: 'underline'},
  });
}
