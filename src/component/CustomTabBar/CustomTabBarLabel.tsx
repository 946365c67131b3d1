/*
 * Draws a tab's name on one line, in a colour that depends on the selection.
 */
import React from 'react';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import type {TabConfig} from '#/data/types/resources';
import {H11} from '../StyledText';
import {CustomTabColors} from './CustomTabColors';

export type TabItem = TabConfig['tab'][number];

export function CustomTabBarLabel({focused, configItem}: {focused: boolean; configItem: TabItem}) {
  // Box and line have the same height, so the label takes a fixed space; visible overflow keeps
  // taller glyphs from being cut.
  const height = scaleSize_portrait(11);
  const color = focused ? CustomTabColors.TAB_SECLECT_TINT : CustomTabColors.TAB_NOT_SECLECT_TINT;
  return (
    <H11 numberOfLines={1} style={{height, lineHeight: height, color, overflow: 'visible'}}>
      {configItem.label}
    </H11>
  );
}
