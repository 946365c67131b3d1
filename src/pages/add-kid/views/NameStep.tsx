import React from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {appFont} from '#/common/appFont';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {nameMaxLength} from '#/utils/nameLength';
import {StepHeading} from './StepHeading';

type Props = {
  initialName: string;
  /** Called with the trimmed name. */
  onChange: (name: string) => void;
};

export function NameStep({initialName, onChange}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.page}>
      <StepHeading
        picture={byLang(pictures.kid_name_zh, pictures.kid_name_en)}
        topic={Strings["what'sYourChild'sName"]}
      />
      <TextInput
        accessibilityLabel={Strings["pleaseInputYourChild'sName"]}
        placeholder={Strings["pleaseInputYourChild'sName"]}
        placeholderTextColor="#949bb0"
        defaultValue={initialName}
        maxLength={nameMaxLength()}
        returnKeyType="done"
        style={styles.field}
        onChangeText={text => onChange(text.trim())}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center'},
    field: {
      width: scaleSize(275),
      height: scaleSize(55),
      marginTop: scaleSize(40),
      paddingVertical: 0,
      paddingHorizontal: scaleSize(16),
      borderWidth: scaleSize(2),
      borderRadius: scaleSize(15),
      borderColor: colors.mist,
      backgroundColor: '#f8f7ff',
      fontFamily: appFont(),
      fontSize: scaleSize(20),
      textAlign: 'center',
      color: colors.ink,
      // The border shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
  });
