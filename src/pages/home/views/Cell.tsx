import React, {createContext, useContext} from 'react';
import {StyleSheet, View, type CellRendererProps, type LayoutChangeEvent} from 'react-native';
import type {HomeItem} from '#/data/types/course';
import {useAppDispatch} from '#/state/AppStore';
import {reportUnitLocations} from '../unitLocations';

/** The level whose rows the cells hold. */
export const PathLevelContext = createContext(0);

type Props = CellRendererProps<HomeItem>;

/** Only its cell knows where in the path a divider lies. */
function DividerCell({item, children}: Props) {
  const dispatch = useAppDispatch();
  const levelId = useContext(PathLevelContext);
  function report(event: LayoutChangeEvent) {
    dispatch(reportUnitLocations(levelId, {[item.index]: event.nativeEvent.layout.y}));
  }
  return (
    <View style={styles.divider} onLayout={report}>
      {children}
    </View>
  );
}

/** The list knows the size of every row beforehand, so all but the dividers go without a view that measures them. */
export const Cell = (props: Props) => (props.item.type === 'unit' ? <DividerCell {...props} /> : props.children);

const styles = StyleSheet.create({
  /** Its tab and link hang into the next row. */
  divider: {zIndex: 1},
});
