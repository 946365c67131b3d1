/*
 * Checks what a press on a tab leaves in the manual-press flag and in the store's index.
 */
import React from 'react';
import {fireEvent, render, screen} from '@testing-library/react';
import {setLayout} from '#/testing';
import {DataStateProvider, PageType, useDataState, type DataState} from '../Provider';
import {DressStore$} from '../Store';
import {Tab} from './Tab';

test('a press on another tab moves the pager, one on the current tab does nothing', () => {
  setLayout('portrait');
  // `Screen` hands its state out through this variable, so that the test can read the ref.
  let state: DataState | undefined;
  const tabs = ['Clothes', 'Hats'].map(label => ({key: label, label, hasRedDot: false}));
  const Screen = () => {
    state = useDataState();
    return (
      <DataStateProvider value={state}>
        <Tab type={PageType.Outfits} tabs={tabs} width={375} isLandscape={false} />
      </DataStateProvider>
    );
  };
  render(<Screen />);
  const press = (name: string) => {
    fireEvent.click(screen.getByRole('tab', {name}));
    return [state!.isManualPressRef.current, DressStore$.tabIndex.get().Outfits];
  };
  // The presses run from left to right. The first relies on index 0 being current, and the second
  // then moves it to 1.
  expect([press('Clothes'), press('Hats')]).toEqual([
    [false, 0],
    [true, 1],
  ]);
});
