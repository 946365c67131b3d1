import React from 'react';
import {render, screen} from '@testing-library/react';
import {Fraction, TextWithFractions} from '.';

/** The text with each stacked fraction in brackets. */
function shown(text: React.ReactNode) {
  const page = render(<TextWithFractions>{text}</TextWithFractions>).container.cloneNode(true) as HTMLElement;
  for (const fraction of page.querySelectorAll('[role=img]')) {
    fraction.replaceWith(`[${[...fraction.querySelectorAll('text')].map(part => part.textContent).join('|')}]`);
  }
  return page.textContent;
}

test.each([
  ['1/2', ' [1|2]'],
  ['Add 1/2 and 10/35.', 'Add [1|2] and [10|35].'],
  ['0.5/2', '0.[5|2]'],
  ['1/2/3', ' [1|2]/3'],
  ['5-3/4', '5[-3|4]'],
  ['1 / 2, a/b, １/２', '1 / 2, a/b, １/２'],
  [12, '12'],
  [undefined, ''],
])('%s reads "%s"', (text, expected) => expect(shown(text)).toBe(expected));

test('a fraction is as wide as its longer number, and its label is the original text', () => {
  render(<Fraction numerator={12} denominator={345} />);
  const drawing = screen.getByLabelText('12/345').querySelector('svg')!;
  expect(['width', 'height'].map(side => drawing.getAttribute(side))).toEqual(['44', '50']);
});

test('opacity and spacing are applied only once', () => {
  render(<TextWithFractions style={{fontSize: 13, opacity: 0.5, marginLeft: 4}}>half is 1/2</TextWithFractions>);
  expect(screen.getByText('half is').style).toMatchObject({fontSize: '13px', opacity: '', marginLeft: ''});
});
