import React from 'react';
import {render, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {H16} from '.';
import {HBase} from './HBase';

test('texts grow with the system’s letters up to 1.3, except where their lines are limited', () => {
  device.set({width: 375, height: 667, fontScale: 2});
  render(
    <>
      <H16>size</H16>
      <HBase style={{fontSize: 20}}>
        base
        <HBase style={{fontSize: 10}}>inner</HBase>
      </HBase>
      <H16 numberOfLines={2}>limited</H16>
    </>,
  );
  const sizes = ['size', 'base', 'inner', 'limited'].map(text => screen.getByText(text).style.fontSize);
  expect(sizes.map(parseFloat)).toEqual([20.8, 26, 13, 16]);
});
