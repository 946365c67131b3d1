import React, {useEffect, useState} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import {platform} from '../../../../common/platform';
import {FONTS_NAME} from '#/common/Constants';
import {useStyleSheet} from '#/common/ScreenUtils';
import {WheelPicker} from '#/component/WheelPicker';
import {WheelFrame} from '#/component/WheelPicker/WheelFrame';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {lengthsFor} from '../style/gradePageStyle';

type Props = {
  dataSource: string[];
  /** The initial row; none if negative. */
  selectedIndex?: number;
  /** Called with the initial text, unless that is the first one. */
  setAge: (text: string | undefined) => void;
  onValueChange: (text: string, index: number) => void;
  /** Called with the row that the wheel is heading for, before it settles. */
  onTurn?: (text: string, index: number) => void;
  isLandscape: boolean;
  accessibilityLabel: string;
  style: ViewStyle & {height: number};
};

/** A wheel with a frame around its middle row. */
export function ScrollPicker(props: Props) {
  const {dataSource, selectedIndex = 0, onValueChange, isLandscape, accessibilityLabel, style} = props;
  const [shownIndex, setShownIndex] = useState(selectedIndex);
  const latest = useSyncedRef(props);
  useEffect(() => {
    if (selectedIndex !== 0) latest.current.setAge(latest.current.dataSource[selectedIndex]);
  }, [selectedIndex, latest]);

  const {box} = lengthsFor(isLandscape);
  const rowHeight = box(46, 28);
  const styles = useStyleSheet(isLandscape ? makeLandscapeStyles : makePortraitStyles);

  return (
    <View style={style}>
      {platform.name !== 'harmony' && (
        <WheelFrame height={style.height} rowHeight={rowHeight} borderRadius={box(15, 10)} unit={box(1, 1)} />
      )}
      <WheelPicker
        items={dataSource.map(text => ({label: text, value: text}))}
        selectedValue={dataSource[shownIndex]}
        height={style.height}
        rowHeight={rowHeight}
        itemStyle={styles.item}
        accessibilityLabel={accessibilityLabel}
        onTurn={props.onTurn}
        onValueChange={(text, index) => {
          setShownIndex(index);
          onValueChange(text, index);
        }}
      />
    </View>
  );
}

const makePortraitStyles = () => stylesFor(false);
const makeLandscapeStyles = () => stylesFor(true);

function stylesFor(isLandscape: boolean) {
  const {box} = lengthsFor(isLandscape);
  return StyleSheet.create({
    item: {fontFamily: FONTS_NAME.fzy4jw, fontSize: box(20, 14), color: 'black'},
  });
}
