import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {identity} from 'es-toolkit';
import {scaleSize_portrait as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {serverStyle} from '#/component/server/serverStyle';
import {H15, H20} from '#/component';
import {textOf} from '#/component/DataElement/fields';
import type {PopupViewProps} from '#/data/types/popup';
import {AnswerButton} from '../notice/AnswerButton';
import {DimLayer} from '../notice/DimLayer';
import {buttonsOf} from '../notice/popupData';
import {useAnswer} from '../notice/useFirstPress';

/** A title, a text and a row of buttons, all given by the caller. A long text scrolls, so the buttons stay in reach. */
export function CommonPop({data, hide}: PopupViewProps<'CommonPop'>) {
  const styles = useStyleSheet(makeStyles);
  const {height} = useDimensions();
  const answer = useAnswer(hide);
  const title = textOf(data?.title);
  const content = textOf(data?.content);
  const buttons = buttonsOf(data?.buttons);
  const count = buttons.filter(Boolean).length;
  return (
    <DimLayer>
      <View style={[styles.card, {maxHeight: 0.9 * height}]}>
        <ScrollView bounces={false} style={styles.texts}>
          {title !== '' && <H20 style={[styles.title, content === '' && styles.loneTitle]}>{title}</H20>}
          {content !== '' && <H15 style={styles.content}>{content}</H15>}
        </ScrollView>
        <View style={styles.buttons}>
          {buttons.map(
            (button, index) =>
              button && (
                <AnswerButton
                  key={index}
                  label={textOf(button.name)}
                  isMain={index === 1 || count === 1}
                  style={serverStyle(button.style, {scale: identity})}
                  onPress={answer(button.action)}
                />
              ),
          )}
          {count === 0 && <AnswerButton onPress={hide} />}
        </View>
      </View>
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(285),
      paddingVertical: scale(20),
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    texts: {flexGrow: 0, marginBottom: scale(10), paddingHorizontal: scale(10)},
    title: {marginTop: scale(10), textAlign: 'center', color: '#000'},
    loneTitle: {marginBottom: scale(20)},
    content: {
      marginTop: scale(30),
      marginBottom: scale(33),
      lineHeight: scale(18),
      textAlign: 'center',
      color: colors.body,
    },
    buttons: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-around',
      rowGap: scale(10),
      paddingHorizontal: scale(20),
    },
  });
