import React, {createRef, useState} from 'react';
import {Text} from 'react-native';
import {act, render} from '@testing-library/react';
import {store} from '#/state/DataStore';
import {RootPopUpView} from './RootPopUpView';

const Popup = ({name}: {name: string}) => <Text>{useState(name)[0]}</Text>;

test('a new popup replaces the current one, and hiding removes it at once', async () => {
  const ref = createRef<RootPopUpView>();
  const {container, unmount} = render(<RootPopUpView ref={ref} visible={false} />);
  const view = ref.current!;
  const after = async (change: () => void) => {
    await act(async () => change());
    return [container.textContent, view.getVisible()];
  };
  const flags = () => {
    const {can_start_home_guide, can_start_badge_lottie} = store.getState().user;
    return [can_start_home_guide, can_start_badge_lottie];
  };

  expect(await after(() => view.showPopUp(<Popup name="first" />))).toEqual(['first', true]);
  // The next popup of the same type starts with its own state.
  expect(await after(() => view.showPopUp(<Popup name="second" />))).toEqual(['second', true]);
  expect(flags()).toEqual([undefined, undefined]);
  const shownAndHidden = () => {
    view.showPopUp(<Popup name="third" />);
    view.hideRootPopUp();
  };
  expect(await after(shownAndHidden)).toEqual(['', false]);
  expect(await after(shownAndHidden)).toEqual(['', false]);
  expect(flags()).toEqual([true, true]);

  store.dispatch({type: 'user/update', payload: {can_start_home_guide: false, can_start_badge_lottie: false}});
  unmount();
  expect(flags()).toEqual([true, true]);
});
