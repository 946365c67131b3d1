/*
 * Brings the app to its screens about kids, one function for each named case. The list cases add
 * kids through the account manager before they navigate, while the form cases load the present
 * kids into the store. Where a state lies behind a button, the case then presses that button by
 * its label.
 */
import {GLOBAL} from '#/common/Global';
import {GRADE_MAP} from '#/common/Constants';
import {ApolloManager} from '#/managers/ApolloManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const newKids = () => [byLang('小明', 'Mia'), byLang('一二三四五六七八九十', 'Maximilian')];

/** The account gets two more kids first. */
async function openWithKids(route: 'kids' | 'delete-kids') {
  // The calls run one after the other, so the order of the kids is fixed. Place 0 takes the grade
  // under key 1, place 1 the one under key 2.
  for (const [place, nickname] of newKids().entries()) {
    await ApolloManager.getInstance().addCharacter({nickname, child_grade: GRADE_MAP[place + 1]!});
  }
  GLOBAL.navigator.navigate(route);
}

async function openForm(steps: number) {
  // A missing list becomes an empty one, so the store gets an array in either case.
  store.dispatch(updateUser({kids: (await ApolloManager.getInstance().characterList()) ?? []}));
  GLOBAL.navigator.navigate('add-kid', {id: 1});
  // One press leads from the name to the grade, two lead on to the year.
  for (let step = 0; step < steps; step++) await press(/^(下一步|Next)$/);
}

export const kids: Cases = {
  Kids: () => void openWithKids('kids'),
  'Kids, switch': () => void openWithKids('kids').then(() => press(/^(一二|Max)/)),
  'Kids, delete': () => void openWithKids('delete-kids'),
  'Kids, delete asks': () => void openWithKids('delete-kids').then(() => press(/^(删除 一|Delete Max)/)),
  'Kid, name': () => GLOBAL.navigator.navigate('add-kid', {}),
  'Kid, grade': () => void openForm(1),
  'Kid, year': () => void openForm(2),
  'Personal info': () => GLOBAL.navigator.navigate('personal-info'),
  'User name': () => GLOBAL.navigator.navigate('UserName'),
  'User name, empty'() {
    GLOBAL.navigator.navigate('UserName');
    void press(/^(清空|Clear)$/).then(() => press(/^(保存|Save)$/));
  },
};
