/*
 * Draws one tab as a pressable icon with an optional red dot. It holds no state: the parent
 * decides what is selected and what a press does.
 */
import React from 'react';
import {Image, StyleSheet, type ImageSourcePropType} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {RedDot} from '#/component/RedDot';
import {TouchableScale} from '#/component/TouchableScale';
import {TAB_HEIGHT, TAB_ITEM_WIDTH} from '../Provider/constants';

type Props = {
  /**
   * Not drawn. It names the tab for accessibility, and the tests find the tab by it.
   */
  label: string;
  /**
   * Reaches `aria-selected` only. The visible mark is the plate that `Tab` draws.
   */
  isSelected: boolean;
  iconSource?: ImageSourcePropType;
  hasRedDot: boolean;
  onPress: () => void;
};

export function TabItem({label, isSelected, iconSource, hasRedDot, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityRole="tab"
      accessibilityLabel={label}
      aria-selected={isSelected}
      activeScale={0.92}
      style={styles.tab}
      onPress={onPress}
    >
      {iconSource && <Image source={iconSource} resizeMode="contain" style={styles.icon} />}
      {hasRedDot && <RedDot offset={[4, 0]} />}
    </TouchableScale>
  );
}

/**
 * The width must stay the `TAB_ITEM_WIDTH` that `Tab` uses for its plate and its centring.
 */
const makeStyles = () =>
  StyleSheet.create({
    tab: {
      width: scaleSize(TAB_ITEM_WIDTH),
      height: scaleSize(TAB_HEIGHT),
      alignItems: 'center',
      justifyContent: 'center',
    },
    icon: {width: scaleSize(44), height: scaleSize(35)},
  });
