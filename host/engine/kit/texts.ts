import type {ByLanguage} from '../../../content/questions/types';
import type {Result, Standing} from './Host';

export const texts = {
  leave: {zh: '离开', en: 'Leave'},
  pause: {zh: '暂停', en: 'Pause'},
  resting: {zh: '休息一下', en: 'Taking a break'},
  leaving: {zh: '先玩到这里？', en: 'Stop here?'},
  explain: {zh: '看讲解', en: 'Explain'},
  explaining: {zh: '看完讲解接着玩', en: 'Watch, then carry on'},
  goOn: {zh: '继续玩', en: 'Continue'},
  again: {zh: '再玩一次', en: 'Again'},
  next: {zh: '下一关', en: 'Next'},
  done: {zh: '完成', en: 'Done'},
  skip: {zh: '跳过这题', en: 'Skip'},
  listen: {zh: '听一听，得数是几？', en: 'Listen! What is the answer?'},
  hearAgain: {zh: '再听一遍', en: 'Hear it again'},
  report: {zh: '看看报告', en: 'See the report'},
  surprise: {zh: '今日奖章', en: "Today's badge"},
  tryAgain: {zh: '再试一次！', en: 'Try again!'},
  lookHere: {zh: '看，是这个！', en: 'Look, it’s this one!'},
  delete: {zh: '删除', en: 'Delete'},
  check: {zh: '确定', en: 'Check'},
  decimalName: {zh: '小数点', en: 'Decimal point'},
  fractionName: {zh: '分数线', en: 'Fraction bar'},
  remainderName: {zh: '余数', en: 'Remainder'},
  remainderKey: {zh: '余', en: 'R'},
  /** Between the quotient and what is left. */
  remainder: {zh: '······', en: '\u00a0R\u00a0'},
  timeUp: {zh: '时间到！', en: "Time's up!"},
  rivalWon: {zh: '哎呀，差一点！', en: 'Oh, so close!'},
  duelWon: {zh: '你赢啦！', en: 'You win!'},
  duelLost: {zh: '下次一定行！', en: 'Next time!'},
  newRecord: {zh: '新纪录！', en: 'New record!'},
  share: {zh: '分享', en: 'Share'},
  invite: {zh: '邀请好友', en: 'Invite a friend'},

  ranking: {zh: '正在看排名……', en: 'Checking your place…'},
  noRanking: {zh: '现在看不到名次', en: 'Your place can’t be shown now'},
  champion: {zh: '全场最高分！', en: 'The best score of all!'},

  testPassed: {zh: '测试通过！', en: 'You passed!'},
  testFailed: {zh: '就差一点点！', en: 'Almost there!'},
  allSolved: {zh: '错题全消灭啦！', en: 'No mistakes left!'},
  comeBack: {zh: '去学新的本领吧', en: 'Time to learn something new'},

  take: {zh: '拿走 ', en: 'Take '},
  howToTake: {zh: '点西瓜，\n拿1到3个！', en: 'Tap to take\n1, 2 or 3!'},
  howToWin: {zh: '拿到最后一个\n就赢！', en: 'Get the last\none to win!'},
  iBegin: {zh: '我先拿！', en: 'I start!'},
  thinking: {zh: '嗯……', en: 'Hmm…'},
  myTurn: {zh: '轮到我了！', en: 'My turn!'},
  gotTheLast: {zh: '瓜王归我！', en: 'I got the king!'},
  allHeaps: {zh: '三堆西瓜都赢啦！', en: 'You won all three heaps!'},
  tip: {zh: '小窍门：只留下满满的几行！', en: 'Tip: leave only full rows!'},
  tipForTwo: {zh: '小窍门：让两边一样多！', en: 'Tip: make both sides equal!'},
} satisfies Record<string, ByLanguage>;

export const praises: ByLanguage[] = [
  {zh: '答对啦！', en: 'Yes!'},
  {zh: '真棒！', en: 'Great!'},
  {zh: '好厉害！', en: 'Well done!'},
];
export const placeNumber = (number: number): ByLanguage => ({zh: `第${number}格`, en: `Box ${number}`});
export const inARow = (row: number): ByLanguage => ({zh: `连对${row}题！`, en: `${row} in a row!`});
export const quizSummary = ({right, questionCount, score}: Result): ByLanguage => ({
  zh: `答对 ${right} / ${questionCount}，${score} 积分`,
  en: `${right} of ${questionCount} right, ${score} points`,
});
export const raceSummary = ({right, score}: Result): ByLanguage => ({
  zh: `答对 ${right} 题，${score} 积分`,
  en: `${right} right, ${score} points`,
});
export const duelSummary = (won: number, lost: number): ByLanguage => ({
  zh: `${won} 比 ${lost}`,
  en: `${won} to ${lost}`,
});
/** By stars. */
export const verdicts: readonly [ByLanguage, ByLanguage, ByLanguage, ByLanguage] = [
  {zh: '再来练一练！', en: "Let's practise!"},
  {zh: '完成啦！', en: 'You did it!'},
  {zh: '真不错！', en: 'Well done!'},
  {zh: '太棒了！', en: 'Wonderful!'},
];

/** Of a game whose best score is in per cent. */
export const picnicVerdict = (score: number): ByLanguage =>
  score < 100 ? {zh: `准备好了${score}%！`, en: `${score}% ready!`} : {zh: '野餐开始啦！', en: 'Let the picnic begin!'};

export const placeText = (rank: number): ByLanguage => ({zh: `第${rank}名`, en: `No. ${rank}`});
export const standingNote = ({rank, count, missing}: Standing): ByLanguage => {
  if (rank === 1) return texts.champion;
  return missing
    ? {zh: `再多${missing}分，就能前进一名`, en: `Score ${missing} more to move up`}
    : {zh: `一共有${count}人参加`, en: `${count} players in all`};
};
