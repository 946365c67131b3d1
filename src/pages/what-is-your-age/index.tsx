import React, {useState} from 'react';
import {KeyboardAvoidingView, StyleSheet, TextInput, View} from 'react-native';
import {appFont} from '#/common/appFont';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H22, TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Loading} from '#/component/Loading';
import {MainButton} from '#/component/MainButton';
import {useLeave} from '#/hooks/useLeave';
import {Balls} from '#/pages/login/email/Decoration';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** Asks for the age of the English app's user. The parent component decides what follows. */
function AgeQuestion({onFinish}: {onFinish?: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const [age, setAge] = useState(-1);
  const [isFinishing, setFinishing] = useState(false);
  const isKnown = age > 0;

  function finish(isAnswered: boolean) {
    setFinishing(true);
    if (isAnswered) LocalStorageHelper.userAgeOfApp = age;
    onFinish?.();
  }

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar hidden />
      <Balls />
      <KeyboardAvoidingView behavior="padding" style={styles.column}>
        <View style={styles.question}>
          <H22 accessibilityRole="header" style={styles.white}>
            What is your age?
          </H22>
          <TextInput
            accessibilityLabel="Age"
            autoFocus
            keyboardType="number-pad"
            style={styles.field}
            onChangeText={text => setAge(parseInt(text, 10))}
          />
        </View>
        <View style={styles.controls}>
          <MainButton
            label="Continue"
            disabled={!isKnown}
            style={!isKnown && styles.faint}
            onPress={() => finish(true)}
          />
          <TouchableScale style={styles.skip} onPress={() => finish(false)}>
            <H15 style={styles.white}>Skip</H15>
          </TouchableScale>
        </View>
      </KeyboardAvoidingView>
      {isFinishing && <Loading />}
    </View>
  );
}

/** The question as a screen, which closes itself. */
export function WhatIsYourAge() {
  const leave = useLeave();
  return <AgeQuestion onFinish={() => leave()} />;
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', backgroundColor: '#7445e6'},
    column: {flex: 1, width: unit(335), maxWidth: '90%', justifyContent: 'space-between'},
    question: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: unit(40)},
    white: {color: colors.white},
    field: {
      width: unit(160),
      height: unit(64),
      borderRadius: unit(20),
      backgroundColor: colors.white,
      outlineStyle: 'solid',
      outlineWidth: 0,
      fontFamily: appFont(),
      fontSize: unit(30),
      textAlign: 'center',
      color: colors.ink,
    },
    controls: {paddingBottom: unit(30)},
    faint: {opacity: 0.1},
    skip: {alignSelf: 'flex-end', padding: unit(12)},
  });
