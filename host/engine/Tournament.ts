import type {Play} from '../../content/questions/types';
import type {AppSide} from './AppSide';
import type {Standing} from './kit/Host';

/** The app's reply to a run's result. */
type Outcome = {
  oldRank?: number;
  currentRank: number;
  userCount: number;
  bestScore?: number;
  /** Score of the player one place above; missing for the first. */
  preScore?: number;
};

/** Right answers for the stars of a run that ends by its clock. */
const GOAL: Play['goal'] = [5, 10, 20];
const SECONDS = 60;

/** The tournament that a game is played in. Each run's score goes there. */
export class Tournament {
  constructor(
    private readonly app: AppSide,
    private readonly id: number,
  ) {}

  /** Plays a level for a minute, because its fixed number of questions is too small to tell good players apart. */
  playOf(play: Play): Play {
    return play.n ? {...play, n: undefined, sec: SECONDS, goal: GOAL} : play;
  }

  /** Never resolves if the app gets no rank. */
  async post(score: number): Promise<Standing> {
    this.app.tell('initChallengeRet', {score});
    const outcome = await this.app.askForReply<Outcome>('getChallengeRet', {isFinish: true});
    const {oldRank, currentRank, userCount, bestScore = 0, preScore = 0} = outcome;
    return {
      before: oldRank && oldRank > 0 ? oldRank : undefined,
      rank: currentRank,
      count: userCount,
      missing: Math.max(0, preScore - Math.max(score, bestScore)),
    };
  }

  async mayRepeat() {
    const {canReChallenge} = await this.app.askForReply<{canReChallenge: boolean}>('reChallenge', {
      challenge_id: this.id,
    });
    return canReChallenge;
  }
}
