import type {WrongProblem} from '../../src/data/types/practice';

/** Width and height of a PNG. */
const sizeOf = (bytes: ArrayBuffer) => [16, 20].map(place => new DataView(bytes).getUint32(place));

test('the wrong-problem book comes page by page, with pictures of what was asked and answered', async () => {
  const address = await startBackend();
  const post = async (path: string, body: object, usertoken = '') => {
    const headers = {'content-type': 'application/json', usertoken};
    return (await fetch(`${address}/api/cn/${path}`, {method: 'POST', headers, body: JSON.stringify(body)})).json();
  };
  const {user_token} = (await post('register_guest', {})).data;
  const ask = async (query: string, variables = {}) => (await post('graphql/v1', {query, variables}, user_token)).data;
  const answer = (problem_id: number, is_success: boolean, given: unknown) =>
    ask(
      'mutation ($problems: [ProblemDetailInfo]!) {addProblemDetailLog(level_id: 7004, problems: $problems) {saved_count}}',
      {
        problems: [{problem_id, is_success, answer: given, text: '', duration: 3}],
      },
    );
  const page = async (cursor: number) => {
    const members = 'cursor wrong_problems {problem_id img_url thumb_img_url create_time}';
    const query = `{wrongProblemsSequential(level_id: 7004, batch_size: 2, cursor: ${cursor}) {${members}}}`;
    return (await ask(query)).wrongProblemsSequential as {cursor: number; wrong_problems: WrongProblem[]};
  };

  // Problems answered by keys, on a board and on cards, and one with an answer that the game does not offer.
  await answer(511001, false, '12');
  await answer(351004, false, '|A||');
  await answer(231003, false, 'x<b>&'.repeat(20));
  await answer(841002, false, '6');
  await answer(841002, true, '5');
  const [first, second, last] = [await page(0), await page(2), await page(3)];
  const ids = [first, second, last].map(({wrong_problems}) => wrong_problems.map(({problem_id}) => problem_id));
  expect(ids).toEqual([[231003, 351004], [511001], []]);
  expect([first.cursor, second.cursor]).toEqual([2, 3]);
  expect(
    (await ask('{wrongProblemsCounter(level_id_list: [7004, 7001]) {unsolved_problem_count}}')).wrongProblemsCounter,
  ).toEqual([{unsolved_problem_count: 3}, {unsolved_problem_count: 0}]);

  for (const {img_url, thumb_img_url} of [...first.wrong_problems, ...second.wrong_problems]) {
    const pictures = [img_url, thumb_img_url].map(async path =>
      (await fetch(`${address}/https-cdn/${path}`)).arrayBuffer(),
    );
    expect((await Promise.all(pictures)).map(sizeOf)).toEqual([
      [1035, 1656],
      [300, 480],
    ]);
  }
  expect((await fetch(`${address}/https-cdn/problems/999999001.zh.MTM.png`)).status).toBe(404);
});
