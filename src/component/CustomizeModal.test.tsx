/*
 * Tests which modal hears the back key, how long animated content stays, and whether a transparent
 * backdrop takes touches. The back key tests record names in a shared list, which pressBack
 * empties before each press.
 */
import React from 'react';
import {BackHandler, Text} from 'react-native';
import {act, render, screen} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {CustomizeModal} from './CustomizeModal';

const heard: string[] = [];
const hear = (name: string) => () => void heard.push(name);
/**
 * Joins all names heard, so two handlers reacting to one press would show up as "a,b".
 */
async function pressBack() {
  heard.length = 0;
  await act(async () => device.pressBack());
  return heard.join();
}
// Registered before any modal. React Native asks the newest handler first, so this one hears only
// what no modal has handled.
BackHandler.addEventListener('hardwareBackPress', () => {
  hear('screen')();
  return true;
});

test('the back key goes to the modal that opened last, even after an older one has rendered again', async () => {
  const draw = (open: string) => (
    <>
      <CustomizeModal visible={open.includes('a')} onRequestClose={hear('a')} />
      <CustomizeModal visible={open.includes('b')} onRequestClose={hear('b')} />
      {open.includes('c') && <CustomizeModal animatableVisibility onRequestClose={hear('c')} />}
      {open.includes('d') && <CustomizeModal visible />}
    </>
  );
  const {rerender} = render(draw(''));
  const seen = [await pressBack()];
  // The step from "b" to "ab" opens a after b, so a wins although it comes first in the tree. The
  // repeated "ab" renders both again without changing that. In "abcd", d has no onRequestClose and
  // the key passes to c.
  for (const open of ['b', 'ab', 'ab', 'abc', 'abcd', 'ab', 'b', '']) {
    rerender(draw(open));
    seen.push(`${open} ${await pressBack()}`);
  }
  expect(seen).toEqual(['screen', 'b b', 'ab a', 'ab a', 'abc c', 'abcd c', 'ab a', 'b b', ' screen']);
});

test('content with its own animation stays until its modal unmounts', () => {
  const draw = (isOpen: boolean) => (
    <CustomizeModal animatableVisibility={isOpen}>
      <Text>reward</Text>
    </CustomizeModal>
  );
  const {rerender} = render(draw(false));
  expect(screen.queryByText('reward')).toBeNull();
  rerender(draw(true));
  rerender(draw(false));
  // Throws if the text is gone, so it needs no expect.
  screen.getByText('reward');
});

test('a transparent modal still blocks touches', () => {
  render(
    <CustomizeModal visible style={{backgroundColor: 'transparent'}}>
      <Text>card</Text>
    </CustomizeModal>,
  );
  expect(getComputedStyle(screen.getByText('card').parentElement!).pointerEvents).not.toBe('none');
});
