/*
 * Puts a wheel of options into a question card and hands back the index of the confirmed one. The
 * position is kept twice: as state for the wheel to show, and in a ref for the row it is heading
 * to.
 */
import React, {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {appFont} from '#/common/appFont';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {QuestionCard} from '#/component/QuestionCard';
import {WheelPicker} from '#/component/WheelPicker';
import {WheelFrame} from '#/component/WheelPicker/WheelFrame';
import {Strings} from '#/resource/Strings';

type Props = {
  title: string;
  text?: string;
  options: string[];
  /** The initial option. */
  first: number;
  close: () => void;
  confirm: (index: number) => void;
};

/** A wheel of options. Confirming selects the one that it shows or is turning to. */
export function PickerCard({title, text, options, first, close, confirm}: Props) {
  const styles = useStyleSheet(makeStyles);
  // `first` counts only on mount; a later change of it does not move the wheel.
  const [selected, setSelected] = useState(first);
  // A ref, since turning needs no render. If the wheel rests on 2 and is turning to 5 when the
  // user confirms, `selected` may still be 2, but the card confirms 5.
  const heading = useRef(first);
  return (
    <QuestionCard
      title={title}
      text={text}
      cancelLabel={Strings.cancel}
      confirmLabel={isHdMode() ? Strings.sure : Strings.confirm}
      cancel={close}
      confirm={() => {
        // Closes first, so a dialog that `confirm` might open is not closed along with this one.
        close();
        confirm(heading.current);
      }}
    >
      <View style={styles.wheel}>
        <WheelFrame
          height={styles.wheel.height}
          rowHeight={scaleSize(42, 50)}
          borderRadius={scaleSize(14)}
          unit={scaleSize(1)}
        />
        <WheelPicker
          items={options.map((label, value) => ({label, value}))}
          selectedValue={selected}
          height={styles.wheel.height}
          rowHeight={scaleSize(42, 50)}
          itemStyle={styles.item}
          accessibilityLabel={title}
          onTurn={index => {
            heading.current = index;
          }}
          onValueChange={setSelected}
        />
      </View>
    </QuestionCard>
  );
}

/**
 * The frame and the wheel both read their height from here. Their row heights are given apart and
 * must stay equal, or the frame would not fit the chosen row.
 */
const makeStyles = () =>
  StyleSheet.create({
    wheel: {alignSelf: 'stretch', height: scaleSize(170, 200), marginTop: scaleSize(16)},
    item: {fontFamily: appFont(), fontSize: scaleSize(18, 22), color: 'black'},
  });
