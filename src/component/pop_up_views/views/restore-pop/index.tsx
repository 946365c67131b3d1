/*
 * Shows a text and up to two picture buttons on a card above a dim layer. The popup's button
 * records are matched to the two faces by position, and a press runs the action of the record at
 * that place. If neither place holds a record, a single plain button that only hides the popup
 * takes over, so the kid can still get out.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {H18, TouchableScale} from '#/component';
import {textOf} from '#/component/DataElement/fields';
import type {PopupViewProps} from '#/data/types/popup';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {AnswerButton} from '../../notice/AnswerButton';
import {DimLayer} from '../../notice/DimLayer';
import {buttonsOf} from '../../notice/popupData';
import {useAnswer} from '../../notice/useFirstPress';

/** The pictures carry the wording; `label` repeats it for screen readers. */
const buttonFaces = () => [
  {label: byLang('重新开始', 'Start over'), ...byLang(pictures.restore_btn_1_zh, pictures.restore_btn_1_en)},
  {label: byLang('继续', 'Continue'), ...byLang(pictures.restore_btn_2_zh, pictures.restore_btn_2_en)},
];

/** A game asks whether to start over or to continue where the kid left off. */
export function RestorePop({data, hide}: PopupViewProps<'RestorePop'>) {
  const styles = useStyleSheet(makeStyles);
  // Both buttons share this one `answer`, so a fast tap on both runs the action of the first
  // alone.
  const answer = useAnswer(hide);
  // Gaps keep their place: `[null, {}]` shows only "Continue". A record at index 2 has no face, so
  // `[null, null, {}]` ends with the plain button.
  const buttons = buttonsOf(data?.buttons);
  return (
    <DimLayer>
      <View style={styles.card}>
        <Image source={pictures.restore_popup_bg.source} style={styles.picture} />
        <H18 numberOfLines={4} style={styles.content}>
          {textOf(data?.content)}
        </H18>
        <View style={styles.buttons}>
          {buttonFaces().map(
            ({label, source, width, height}, index) =>
              buttons[index] && (
                <TouchableScale key={label} accessibilityLabel={label} onPress={answer(buttons[index].action)}>
                  <Image source={source} style={{width: scale(width), height: scale(height)}} />
                </TouchableScale>
              ),
          )}
          {!buttons[0] && !buttons[1] && <AnswerButton onPress={hide} />}
        </View>
      </View>
    </DimLayer>
  );
}

function makeStyles() {
  // Card and picture share this size. The picture is positioned absolutely and takes no room, so
  // the text's top margin counts from the card's edge.
  const size = {width: scale(315), height: scale(334)};
  return StyleSheet.create({
    card: {...size, alignItems: 'center', marginTop: scale(-42)},
    picture: {...size, position: 'absolute'},
    content: {
      marginTop: scale(140),
      marginHorizontal: scale(24),
      lineHeight: scale(27),
      textAlign: 'center',
      color: 'rgb(23, 23, 26)',
    },
    buttons: {position: 'absolute', bottom: scale(25), flexDirection: 'row', gap: scale(15)},
  });
}
