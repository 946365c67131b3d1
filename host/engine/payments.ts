// Rewards that the app shows over the game. No game of this engine gives them by itself, so a tester does it from the panel.
import type {RewardItem} from '../../src/data/types/game';
import type {Run} from './Run';

export type Payment = RewardItem[];

export const payments = {
  'pay coins': [{id: 1, count: 20}],
  'pay outfit': [{id: 5001}],
} satisfies Record<string, Payment>;

/** The app answers when the child has closed the popup; then the game shows a toast. */
export async function pay({app, language}: Run, rewards: Payment) {
  await app.ask('getReward', {rewards, is_show: true});
  app.tell('showToast', {contentText: {zh: '收到奖励啦！', en: 'Got it!'}[language], delay: 2000});
}
