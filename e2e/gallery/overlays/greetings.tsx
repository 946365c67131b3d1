/*
 * Opens the welcome dialog for several greetings. One case makes up a greeting of its own first.
 */
import {mainUtils} from '#/common/screenRecords';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {openDialog} from '#/utils/NavigationUtils';
import type {Cases} from './Case';

const greet = (greetId: number, backgroundViewRef = mainUtils.backgroundViewTag) =>
  openDialog({type: 'Welcome', data: {greetId, backgroundViewRef}});

export const greetings: Cases = {
  'Welcome Pipo': () => greet(1001),
  'Welcome Blue': () => greet(1002),
  'Welcome Red': () => greet(1003),
  'Welcome without files or blur'() {
    const {animations} = LocalStorageHelper.greetAnimationJson;
    // Greeting 1 is a copy of 1001 with another model. The other greetings are kept. It must be
    // stored before `greet` asks for it by id.
    LocalStorageHelper.greetAnimationJson = {animations: {...animations, 1: {...animations[1001]!, model: 'green'}}};
    greet(1, 0);
  },
};
