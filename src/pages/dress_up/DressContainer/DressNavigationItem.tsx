import React, {type ReactNode} from 'react';
import {Image, StyleSheet, type ImageSourcePropType} from 'react-native';
import {isPortraitTablet, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H10, H11, H13} from '#/component';
import {RedDot} from '#/component/RedDot';
import {TouchableScale} from '#/component/TouchableScale';

type Props = {
  isSelect: boolean;
  handlePress: () => void;
  disabled?: boolean;
  icon: ImageSourcePropType;
  isLandscape: boolean;
  isShowRedDot: boolean;
  /** The label. */
  children: ReactNode;
};

/** Opens one of the wardrobe's pages. */
export function DressNavigationItem(props: Props) {
  const {isSelect, handlePress, disabled, icon, isLandscape, isShowRedDot, children} = props;
  const styles = useStyleSheet(makeStyles);
  const Label = isLandscape ? H10 : isPortraitTablet ? H11 : H13;
  const dotOffset: [number, number] = isPortraitTablet ? [4, 20] : [isLandscape ? 6 : 8, 32];
  return (
    <TouchableScale
      accessibilityRole="tab"
      aria-selected={isSelect}
      activeScale={0.95}
      disabled={disabled}
      style={[styles.item, isSelect && styles.selected]}
      onPress={handlePress}
    >
      <Image source={icon} style={styles.icon} />
      <Label numberOfLines={1} style={styles.label}>
        {children}
      </Label>
      {isShowRedDot && <RedDot size={10} offset={dotOffset} />}
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    item: {
      width: scaleSize({portrait: 88, tablePortrait: 64, landscape: 96}),
      alignItems: 'center',
      paddingVertical: scaleSize(4),
      borderRadius: scaleSize(14),
    },
    selected: {backgroundColor: 'rgba(255, 255, 255, 0.2)'},
    icon: {width: scaleSize(28, 32), height: scaleSize(28, 32)},
    label: {color: colors.white},
  });
