import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

/** iOS puts it over the whole window, so also over modals. */
export const FullWindowOverlay = ({children}: {children: ReactNode}) => <View style={styles.window}>{children}</View>;

const styles = StyleSheet.create({window: {...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 10_001}});
