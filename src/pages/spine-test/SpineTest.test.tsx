import {act, fireEvent, screen} from '@testing-library/react';
import blob from 'react-native-blob-util';
import {GLOBAL} from '#/common/Global';
import {renderPages, settle} from '#/testing';
import {getWritablePath} from '#/utils/FileUtils';
import {SpineTest} from '.';

test('lists the greetings of the downloaded pack by id, and opens one', async () => {
  const greeting = (name: string) => ({name, actions: [{description: 'hop'}]});
  const text = JSON.stringify({animations: {12: greeting('owl'), 7: greeting('fox')}});
  await blob.fs.writeFile(getWritablePath('ResourcePack/resource_3170/animations.json'), text, 'utf8');
  await renderPages({'spine-test': SpineTest, dialog: null});
  await settle();
  expect(screen.getAllByRole('button').map(({textContent}) => textContent)).toEqual(['fox_hop', 'owl_hop']);
  await act(async () => fireEvent.click(screen.getByText('owl_hop')));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'dialog',
    params: {type: 'Welcome', data: {greetId: 12, backgroundViewRef: expect.any(Number)}},
  });
});
