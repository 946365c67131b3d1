/*
 * Opens the choice of grade for a known, an unknown and a changed grade, and the level test with
 * and without its download finishing. The current grade goes into the store before the page opens.
 */
import {GLOBAL} from '#/common/Global';
import {ResourceManager} from '#/managers/ResourceManager';
import {changeGradeSemId} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

function openGrades(gradeSemId: string) {
  GLOBAL.gradePageEntry = 'Catalog';
  store.dispatch(changeGradeSemId(gradeSemId));
  GLOBAL.navigator.navigate('Grade');
}

export const grades: Cases = {
  Grade: () => openGrades('21_1'),
  'Grade, unknown': () => openGrades('99_0'),
  'Grade, changed': () =>
    void (async () => {
      // Each press waits for the one before, because the grade must be picked before it is
      // confirmed.
      openGrades('21_0');
      await press(/^(三年级|Grade 3)$/);
      await press(/^(完成|Done)$/);
    })(),
  'Level evaluation': () => GLOBAL.navigator.navigate('grade-select-test'),
  'Level evaluation, loading'() {
    // The promise stays pending, so after the press on the confirm button below, the loading state
    // remains.
    ResourceManager.getInstance().downloadResource = () => new Promise(() => {});
    GLOBAL.navigator.navigate('grade-select-test');
    void press(/^确定$/);
  },
};
