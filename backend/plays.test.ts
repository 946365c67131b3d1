test("plays that the server's lever creates reach the kid's own phone", async () => {
  const address = await startBackend();
  const post = async (path: string, body: object, usertoken = '') => {
    const headers = {'content-type': 'application/json', usertoken};
    return (await fetch(`${address}/api/cn/${path}`, {method: 'POST', headers, body: JSON.stringify(body)})).json();
  };
  const {user_token, user_code} = (await post('register_guest', {})).data;
  await admin('play', {user_code, subid: 1, practice: 2, stars: 2, problems: 3});
  const {ps_logs} = (await post('send_problem_set_log', {ps_logs: [], last_sync_time: 0}, user_token)).data;
  const finished = ps_logs.filter(({type}: {type: number}) => type === 2);
  expect(finished).toMatchObject([{stars: 2, learning_type: 1}, {stars: 2}]);
  const query = '{wrongProblemsCounter(level_id_list: [7001]) {unsolved_problem_count}}';
  const {data} = await post('graphql/v1', {query}, user_token);
  expect(data.wrongProblemsCounter[0].unsolved_problem_count).toBeGreaterThanOrEqual(3);
});
