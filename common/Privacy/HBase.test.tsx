import React from 'react';
import {render, screen} from '@testing-library/react';
import {resetLang} from '../app_info';
import {HBase} from './HBase';

const look = () => {
  const {color, fontFamily, lineHeight} = screen.getByText('text').style;
  return {color, fontFamily, lineHeight};
};

test('a text keeps its style except for the font, and the style object is not changed', () => {
  const style = Object.freeze({color: 'red', fontSize: 20, fontFamily: 'Arial'});
  const {rerender} = render(<HBase style={style}>text</HBase>);
  expect(look()).toEqual({color: 'rgb(255, 0, 0)', fontFamily: 'FZCuYuan-M03S-RN', lineHeight: '20px'});
  resetLang('en-us');
  rerender(<HBase style={[style, {lineHeight: 30}]}>text</HBase>);
  expect(look()).toEqual({color: 'rgb(255, 0, 0)', fontFamily: 'Balloon', lineHeight: '30px'});
});
