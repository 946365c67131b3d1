import {sortBy} from 'es-toolkit';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import type {ProblemSetLog} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {RandomPhone, SEEDS} from '#/testing/randomPhone';
import {startPractice} from '#/testing/practice';

const SETS = [101, 102, 103, 21];

const phone = new RandomPhone<ProblemSetLog[]>(() => [], {
  isPair: true,
  onStart: () => startPractice(),
});

/** Each play has a time of its own. */
function play(updateTime: number) {
  const {random} = phone;
  const {ENTER, FINISH} = ProblemSetLogType;
  const node_id = random.pick(SETS);
  const stars = random.whole(0, 3);
  const log = random.pick<ProblemSetLog>([
    {node_id, type: ENTER, updateTime},
    {node_id, type: FINISH, learning_type: LearningType.PracticeCategory, stars, problem_count: 8, updateTime},
    {node_id, type: FINISH, learning_type: LearningType.PracticeCategory, stars, problem_count: 8, updateTime},
    {node_id: 19, type: FINISH, learning_type: LearningType.ChapterTestNew, stars, score: 30 * stars, updateTime},
  ]);
  phone.userIn.push(log);
  KnowledgeManager.getInstance().addProblemSetLog([{...log}]);
}

/** Compares the current kid's records on the phone and on the server with all plays. */
function expectAll(seed: number) {
  const logs = phone.userIn;
  const starsOf = (id: number) => Math.max(0, ...logs.map(({node_id, stars = 0}) => (node_id === id ? stars : 0)));
  const best = SETS.map(starsOf);
  const times = sortBy(
    logs.map(({updateTime}) => updateTime),
    [Number],
  );

  const practice = KnowledgeManager.getInstance();
  const sent = (phone.kidIn().practice ?? []).map(({client_timestamp}) => client_timestamp);
  expect({
    seed,
    sent: sortBy(sent, [Number]),
    stars: SETS.map(id => practice.getProblemSet(id)?.starNum),
    section: practice.getSectionInfo(10)?.starNum,
    test: practice.getChapterTestInfo(19)?.starNum ?? 0,
    answered: practice.getGradeInfo('11_0')?.answeredNum,
  }).toEqual({
    seed,
    sent: times,
    stars: best,
    section: best.slice(0, 3).reduce((sum, stars) => sum + stars),
    test: starsOf(19),
    answered: logs.reduce((sum, {problem_count = 0}) => sum + problem_count, 0),
  });
}

test('the server gets each play once, and two phones show the same stars, in spite of lost requests', async () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    await phone.live(seed, play);
    const exchange = () => phone.finish(KnowledgeManager.getInstance().syncRemoteData({isForce: true}));
    // Each phone first uploads its remaining logs, so that both can then load everything.
    await phone.visitAll(exchange);
    const check = async () => {
      await exchange();
      expectAll(seed);
    };
    const left: ProblemSetLog[][][] = [];
    for (let device = 0; device < 2; device++) {
      await phone.swap();
      left.push(await phone.visitAll(check));
    }
    // The guest of one phone does not exist on the other.
    expect({seed, left: left[0]!.filter(person => left[1]!.includes(person))}).toEqual({seed, left: []});
  }
});
