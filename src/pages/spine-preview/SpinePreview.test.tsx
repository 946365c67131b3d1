import {fireEvent, screen} from '@testing-library/react';
import blob from 'react-native-blob-util';
import {SpineAnimationModule} from '../../../modules/SpineAnimationModule';
import {getWritablePath} from '#/utils/FileUtils';
import {renderPages, settle} from '#/testing';
import {SpinePreview} from '.';

const copy = (name: string, text: string) => blob.fs.writeFile(getWritablePath(`SpinePreview/${name}`), text, 'utf8');
const skeleton = {bones: [], animations: {run: {}, hop: {}}, skins: [{name: 'red'}, {name: 'blue'}]};

test('lists the copied skeletons, and sets the skin and the animation of the chosen one', async () => {
  await copy('frog/a.json', JSON.stringify(skeleton));
  await copy('frog/a.atlas', '');
  await blob.fs.mkdir(getWritablePath('SpinePreview/nothing'));
  const toggleSkin = jest.spyOn(SpineAnimationModule!, 'toggleSkin');
  const setAnimation = jest.spyOn(SpineAnimationModule!, 'setAnimation');
  await renderPages({'spine-preview': SpinePreview});
  await settle();
  expect(screen.queryByText('nothing')).toBeNull();
  fireEvent.click(screen.getByText('frog'));
  for (const name of ['选择皮肤', 'blue', '选择动作', 'hop']) fireEvent.click(screen.getByText(name));
  expect(toggleSkin.mock.calls).toEqual([[expect.any(String), 'blue']]);
  expect(setAnimation.mock.calls).toEqual([[expect.any(String), 0, 'hop', true]]);
  // Both keep showing what was chosen, until the skeleton is closed.
  expect([screen.queryByText('blue'), screen.queryByText('hop')]).not.toContain(null);
  fireEvent.click(screen.getByLabelText('关闭'));
  expect(screen.queryByText('blue')).toBeNull();
});

test('one unreadable skeleton leaves the list empty', async () => {
  await copy('broken/a.json', '{');
  await renderPages({'spine-preview': SpinePreview});
  await settle();
  expect(screen.queryByText('frog')).toBeNull();
});
