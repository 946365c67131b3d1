import React from 'react';
import {FlatList} from 'react-native';
import {fireEvent, screen} from '@testing-library/react';
import {pass, renderView, setLanguage, setLayout} from '#/testing';
import {ChooseChapter, contentTextPadding} from './ChooseChapter';

const chaptersOf = (count: number, title = '加法') => Array.from({length: count}, (_, node_id) => ({title, node_id}));

beforeEach(() => {
  jest.useFakeTimers();
  setLanguage('zh');
  setLayout('portrait');
});

test.each([
  {letters: 10, padding: 35},
  {letters: 12, padding: 25},
  {letters: 40, padding: 25},
])('labels whose longest title has $letters letters begin at $padding', ({letters, padding}) => {
  expect(contentTextPadding([...chaptersOf(2), ...chaptersOf(1, '数'.repeat(letters))])).toBe(padding);
});

test.each([
  {activeIdx: 3, scrolls: []},
  {activeIdx: 10, scrolls: [[{index: 7, animated: true}]]},
])(
  'it opens with chapter $activeIdx visible, and a tap beside it returns that chapter',
  async ({activeIdx, scrolls}) => {
    const scrollToIndex = jest.spyOn(FlatList.prototype, 'scrollToIndex').mockImplementation();
    const told: unknown[] = [];
    const data = {chapters: chaptersOf(14), activeIdx, callback: (index: number) => told.push(index)};
    const nothing = () => {};
    await renderView(
      <ChooseChapter data={data} hide={() => told.push('hidden')} hideRootPop={nothing} jump2Login={nothing} />,
    );
    await pass(1000);
    expect(scrollToIndex.mock.calls).toEqual(scrolls);
    const backdrop = screen.getByTestId('backdrop');
    [1, 2].forEach(() => fireEvent.click(backdrop));
    await pass(200);
    expect(told).toEqual([]);
    await pass(800);
    expect(told).toEqual(['hidden', activeIdx]);
    scrollToIndex.mockRestore();
  },
);
