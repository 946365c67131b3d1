import React from 'react';
import {StyleSheet, View} from 'react-native';
import {FONTS_NAME} from '#/common/Constants';
import {scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {WheelPicker} from '#/component/WheelPicker';
import {WheelFrame} from '#/component/WheelPicker/WheelFrame';
import {StepHeading} from './StepHeading';

type Props = {
  topic?: string;
  title?: string;
  /** If empty, only the frame of the wheel is rendered. */
  options?: readonly string[];
  /** Place among the options; a negative one selects none. */
  selected: number;
  hasOutline?: boolean;
  onChoose: (index: number) => void;
  /** Called as soon as the wheel starts turning to an option. */
  onTurn?: (index: number) => void;
};

/** A page that asks for a grade. */
export function GradeWheel({topic = '', title, options = [], selected, hasOutline, onChoose, onTurn}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  return (
    <View style={[styles.page, {width}]}>
      <StepHeading topic={topic} title={title} />
      <View style={styles.picker}>
        <WheelFrame
          height={styles.picker.height}
          rowHeight={scaleSize(46)}
          borderRadius={scaleSize(15)}
          unit={scaleSize(1)}
          hasOutline={hasOutline}
        />
        {options.length > 0 && (
          <WheelPicker
            items={options.map(text => ({label: text, value: text}))}
            selectedValue={options[selected]}
            height={styles.picker.height}
            rowHeight={scaleSize(46)}
            itemStyle={styles.item}
            accessibilityLabel={topic}
            onTurn={(_, index) => onTurn?.(index)}
            onValueChange={(_, index) => onChoose(index)}
          />
        )}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center'},
    picker: {width: scaleSize(220, 250), height: scaleSize(190), marginTop: scaleSize(60, 30)},
    item: {fontFamily: FONTS_NAME.fzy4jw, fontSize: scaleSize(20), color: 'black'},
  });
