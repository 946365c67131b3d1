import React, {useEffect, useRef} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {scaleSize, scaleSize_landscape, scaleSize_portrait, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';

type Props = {labels: string[]; selected: number; onChoose: (index: number) => void};

/** Estimated from the number of letters in the previous tabs. */
const offsetOf = (labels: string[], index: number) => labels.slice(0, index).join('').length * scaleSize_portrait(12);

/** One tab for each category; the selected one scrolls into view. */
export function CategoryTabs({labels, selected, onChoose}: Props) {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const bar = useRef<ScrollView>(null);

  const scrollTo = (x: number) => bar.current?.scrollTo({x, animated: true});
  const offset = offsetOf(labels, selected);
  useEffect(() => scrollTo(offset), [offset]);

  return (
    <ScrollView
      ref={bar}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {labels.map((label, index) => {
        const isSelected = index === selected;
        return (
          <TouchableScale
            key={`${index} ${label}`}
            accessibilityRole="tab"
            accessibilityState={{selected: isSelected}}
            style={[styles.tab, isHd ? isSelected && styles.selectedHd : isSelected && styles.selected]}
            onPress={() => {
              onChoose(index);
              scrollTo(offsetOf(labels, index));
            }}
          >
            {isHd ? (
              <HBase style={isSelected ? styles.selectedTextHd : styles.textHd}>{label}</HBase>
            ) : (
              <H15 style={isSelected ? styles.selectedText : styles.text}>{label}</H15>
            )}
          </TouchableScale>
        );
      })}
    </ScrollView>
  );
}

const makeStyles = () => {
  const textHd = {fontSize: scaleSize_landscape(20), color: colors.white, opacity: 0.8};
  return StyleSheet.create({
    bar: {flexGrow: 0, height: scaleSize(44)},
    row: {
      flexGrow: 1,
      alignItems: 'center',
      gap: scaleSize(6, 10),
      paddingHorizontal: scaleSize(18, 40),
    },
    tab: {
      justifyContent: 'center',
      height: scaleSize(32, 40),
      paddingHorizontal: scaleSize(14, 24),
      borderRadius: scaleSize(16, 20),
    },
    selected: {backgroundColor: colors.yellowEdge},
    selectedHd: {backgroundColor: colors.white},
    text: {color: colors.ink},
    selectedText: {color: colors.white},
    textHd,
    selectedTextHd: {...textHd, color: colors.violet, opacity: 1},
  });
};
