import {GLOBAL} from '#/common/Global';
import {ResourceManager} from '#/managers/ResourceManager';
import {changeGradeSemId} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {delay} from '#/utils';
import type {Cases} from '../overlays/Case';

function openGrades(gradeSemId: string) {
  GLOBAL.gradePageEntry = 'Catalog';
  store.dispatch(changeGradeSemId(gradeSemId));
  GLOBAL.navigator.navigate('Grade');
}

/** Presses the first button of this name that shows. */
async function press(name: RegExp) {
  await delay(600);
  const buttons = [...document.querySelectorAll<HTMLElement>('[role=button], [role=radio]')];
  buttons.find(({innerText}) => name.test(innerText.trim()))?.click();
}

export const grades: Cases = {
  Grade: () => openGrades('21_1'),
  'Grade, unknown': () => openGrades('99_0'),
  'Grade, changed': () =>
    void (async () => {
      openGrades('21_0');
      await press(/^(三年级|Grade 3)$/);
      await press(/^(完成|Done)$/);
    })(),
  'Level evaluation': () => GLOBAL.navigator.navigate('grade-select-test'),
  'Level evaluation, loading'() {
    ResourceManager.getInstance().downloadResource = () => new Promise(() => {});
    GLOBAL.navigator.navigate('grade-select-test');
    void press(/^确定$/);
  },
};
