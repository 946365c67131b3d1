/*
 * Checks which source wins when a text gets its look from defaults, classes and the caller's
 * style, and how utility classes become style values. The texts are rendered to the DOM and their
 * inline styles compared; the class parser is also called directly.
 */
import React from 'react';
import {render, screen} from '@testing-library/react';
import {pickBy} from 'es-toolkit';
import {resetLang} from '../../../common/app_info';
import {device} from '../../../host/libraries/device';
import {scale} from '#/common/ScreenUtils';
import {H12, H16} from '.';
import {classStyle} from './classStyle';
import {HBase} from './HBase';

/**
 * The font expected until the last test switches the language.
 */
const zh = 'FZCuYuan-M03S-RN';
const white = 'rgb(255, 255, 255)';
const grey = 'rgb(60, 60, 67)';

/** The phone is as wide as the design, so that lengths stay as they are. */
beforeAll(() => device.set({width: 375, height: 667}));

// A row's `look` is complete: a property it leaves out must not be set on the text.
test.each([
  {
    name: 'size and font are its own, all else the style’s, the last one first',
    text: (
      <H16
        style={[
          {color: 'red', fontSize: 30, lineHeight: 40},
          {color: 'white', fontFamily: 'Arial'},
        ]}
      >
        text
      </H16>
    ),
    look: {color: white, fontSize: '16px', fontFamily: zh, lineHeight: '40px'},
  },
  {
    name: 'each size has a colour of its own',
    text: <H12>text</H12>,
    look: {color: 'rgba(60, 60, 67, 0.6)', fontSize: '12px', fontFamily: zh},
  },
  {name: 'the base text has only colour and font', text: <HBase>text</HBase>, look: {color: grey, fontFamily: zh}},
  {
    name: 'later classes win over earlier ones',
    text: <HBase className="text-[#ffffff] text-[18px] font-[Arial] text-[20px]">text</HBase>,
    look: {color: white, fontSize: '20px', fontFamily: 'Arial'},
  },
  {
    name: 'the style wins over classes, and a line is as high as its letters',
    text: (
      <HBase className="text-[#ffffff] font-[Arial]" style={{color: grey, fontFamily: 'Balloon', fontSize: 20}}>
        text
      </HBase>
    ),
    look: {color: grey, fontSize: '20px', fontFamily: 'Balloon', lineHeight: '20px'},
  },
  {
    name: 'but not in a list of styles',
    text: <HBase style={[{fontSize: 20}]}>text</HBase>,
    look: {color: grey, fontSize: '20px', fontFamily: zh},
  },
])('$name', ({text, look}) => {
  render(text);
  const {color, fontSize, fontFamily, lineHeight} = screen.getByText('text').style;
  // Unset properties read as empty strings in the DOM. `pickBy` drops them, so that `toEqual`
  // compares just what was set.
  expect(pickBy({color, fontSize, fontFamily, lineHeight}, Boolean)).toEqual(look);
});

test('classes set size, position and colour of a box, in points or design units', () => {
  // `w-4` and `h-[1rem]` are both one rem, which follows the screen, while the 16px of the shift
  // stay 16 points.
  expect(classStyle('w-4 h-[1rem] bg-slate-500 translate-x-[16px]')).toEqual({
    width: scale(16),
    height: scale(16),
    backgroundColor: '#64748b',
    transform: [{translateX: 16}],
  });
  // A bare number in brackets counts as points. `text-center` is not supported and adds nothing,
  // so no `textAlign` is expected.
  expect(classStyle('w-[16] text-base text-center')).toEqual({width: 16, fontSize: scale(16), lineHeight: scale(24)});
});

// Stands last because it does not switch the language back, and the rows above expect the other
// font.
test('the English build has its own font', () => {
  resetLang('en-us');
  render(
    <>
      <H16>one</H16>
      <HBase>two</HBase>
    </>,
  );
  expect(['one', 'two'].map(text => screen.getByText(text).style.fontFamily)).toEqual(['Balloon', 'Balloon']);
});
