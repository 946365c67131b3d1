import '#/managers';
import {DataDB} from '#/service/DataDB';
import {forgetUser, loadUser} from '#/service/userChange';
import {openPracticeGame} from './practiceGame';
import {PackageManager} from '.';

test('a change of user ends a game whose page has not opened yet', () => {
  openPracticeGame({showPhoneView: []});
  expect(PackageManager.getInstance().getGameKey()).not.toBe('');
  forgetUser();
  DataDB.login(false, 2, 'sister');
  loadUser();
  expect(PackageManager.getInstance().getGameKey()).toBe('');
});
