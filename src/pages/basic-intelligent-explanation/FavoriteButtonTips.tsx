import React, {useEffect, useImperativeHandle, useRef, useState, type Ref} from 'react';
import {ImageBackground, StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14} from '#/component';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

const SHOWN_MS = 3000;

export interface FavoriteButtonTipsRef {
  /** Shows the bubble for three seconds, counted from the latest call. */
  showTips(): void;
}

/** The bubble under the star of an explanation that has just become a favourite. */
export function FavoriteButtonTips({ref}: {ref?: Ref<FavoriteButtonTipsRef>}) {
  const styles = useStyleSheet(makeStyles);
  const [isVisible, setVisible] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useImperativeHandle(
    ref,
    () => ({
      showTips() {
        clearTimeout(timer.current);
        setVisible(true);
        timer.current = setTimeout(() => setVisible(false), SHOWN_MS);
      },
    }),
    [],
  );
  useEffect(() => () => clearTimeout(timer.current), []);

  return (
    isVisible && (
      <ImageBackground source={pictures.explain_tips.source} style={styles.bubble}>
        <H14 style={styles.text}>{byLang('已收藏！', 'Saved!')}</H14>
      </ImageBackground>
    )
  );
}

const makeStyles = () =>
  StyleSheet.create({
    bubble: {width: scaleSize(83), height: scaleSize(37)},
    text: {marginTop: scaleSize(8), marginLeft: scaleSize(9), color: colors.ink},
  });
