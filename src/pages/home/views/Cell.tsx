import React, {createContext, useContext} from 'react';
import {StyleSheet, View, type CellRendererProps, type LayoutChangeEvent} from 'react-native';
import type {HomeItem} from '#/data/types/course';
import {useAppDispatch} from '#/state/AppStore';
import {reportUnitLocations} from '../unitLocations';

/** The level whose rows the cells hold. */
export const PathLevelContext = createContext(0);

type Props = CellRendererProps<HomeItem>;

/** Reports the position of a divider when its cell is laid out. */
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

/** The list gets the size of every row from `getItemLayout`, so only the dividers need a view that measures them. */
export const Cell = (props: Props) => (props.item.type === 'unit' ? <DividerCell {...props} /> : props.children);

const styles = StyleSheet.create({
  /** Its tab and link overlap the next row. */
  divider: {zIndex: 1},
});
