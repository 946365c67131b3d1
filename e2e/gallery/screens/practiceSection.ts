/*
 * Plays sets of practice sections with chosen stars, then opens the section, its report or the
 * list of recent ones. The stars must be stored before a page opens, because the page shows them.
 * Results stay with the kid, so the cases use separate sections.
 */
import {GLOBAL} from '#/common/Global';
import type {LearningReport} from '#/component/LearningReport';
import {LearningReportManager} from '#/managers/LearningReportManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {playSets} from '#/testing/practice';
import {delay} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const DAY = 86_400_000;
/** A different section for each case, because the kid keeps the stars. */
const [BEGUN, LEFT, COMPLETE, REPORTED, REWARDED, NEW] = [210101, 210102, 210103, 210201, 210202, 210301];
/**
 * One number of stars for each of eight sets, with a 2 and a 1 among the threes.
 */
const all = [3, 3, 2, 3, 3, 3, 3, 1];

function open(nodeId: number, stars: number[] = []) {
  // An empty list of stars leaves a section as it was, so a new one must not be played elsewhere
  // first.
  playSets(nodeId, stars);
  GLOBAL.navigator.navigate('PracticeCategory', {nodeId});
}
function openReport(sectionId = REPORTED) {
  playSets(sectionId, all);
  LearningReportManager.getInstance().show(sectionId);
}

export const practiceSection: Cases = {
  'Recently learned, nothing': () => GLOBAL.navigator.navigate('recently-learned'),
  'Section, new': () => open(NEW),
  'Section, begun': () => open(BEGUN, [3, 2, 1]),
  'Section, complete': () => open(COMPLETE, all),
  'Section, unknown': () => open(1),
  'Section, leaving': () => {
    // Leaving needs a section that is begun but not complete.
    open(LEFT, [3]);
    void press(/^(返回|Back)$/);
  },
  'Section report': () => openReport(),
  'Section report, shared': () => {
    openReport();
    void press(/分享得金币/);
  },
  'Section report, reward': () => {
    openReport(REWARDED);
    // Read right after show, so the view must be there by then. If it is not, the call below is
    // skipped.
    const report = LearningReportManager.getInstance().viewRef as LearningReport | undefined;
    // The wait lets the report appear before the reward is shown on it.
    void delay(900).then(() => report?._shareSuccess(REWARDED, 10));
  },
  'Recently learned': () => {
    playSets(BEGUN, [3, 3]);
    playSets(LEFT, [2]);
    // Days are counted in milliseconds here: this set was played 259,200,000 ms ago, the next one
    // 30 days ago.
    playSets(REPORTED, [1], Date.now() - 3 * DAY);
    playSets(NEW, [1], Date.now() - 30 * DAY);
    store.dispatch(updateUser({grade_sem_id: '21_0'}));
    GLOBAL.navigator.navigate('recently-learned');
  },
};
