import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnswerButton} from '../notice/AnswerButton';
import {DimLayer} from '../notice/DimLayer';
import {useAnswer} from '../notice/useFirstPress';

/** Reports a network failure, and offers to go back or to reload. */
export function NetworkError({data, hide}: PopupViewProps<'NetworkError'>) {
  const styles = useStyleSheet(makeStyles);
  const answer = useAnswer(hide);
  return (
    <DimLayer>
      <Image source={Images.VIDEO.CRY_RABBIT.source} style={styles.picture} />
      <View style={styles.card}>
        <H15 style={styles.text}>{Strings.warn_network_retry2}</H15>
        <View style={styles.buttons}>
          <AnswerButton label={Strings.warn_back} isMain={false} onPress={answer(data?.goBack)} />
          <AnswerButton label={Strings.warn_reload} onPress={answer(data?.retry)} />
        </View>
      </View>
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    picture: {width: scale(241), height: scale(75), top: scale(23), zIndex: 1},
    card: {width: scale(285), borderRadius: scale(20), backgroundColor: colors.white},
    text: {
      marginTop: scale(50),
      marginBottom: scale(43),
      marginHorizontal: scale(46),
      textAlign: 'center',
      color: colors.body,
    },
    buttons: {flexDirection: 'row', justifyContent: 'space-between', margin: scale(20), marginTop: 0},
  });
