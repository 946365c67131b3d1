test('a kid gets the last action of a teammate once', async () => {
  const api = `${await startBackend()}/api/cn/`;
  await admin('reset');
  const post = async (path: string, body: object, usertoken = '') => {
    const headers = {'content-type': 'application/json', usertoken};
    return (await fetch(api + path, {method: 'POST', headers, body: JSON.stringify(body)})).json();
  };
  const {user_token, user_code} = (await post('register_guest', {})).data;
  async function listen(since?: number) {
    const variables = {client_sync_time: since};
    const query = `query ($client_sync_time: Int) {summerArena {
      player {teammateNotification(client_sync_time: $client_sync_time) {srcNickname messageType messageText pageUrl}}
      game {serverTimestamp}
    }}`;
    const {player, game} = (await post('graphql/v1', {query, variables}, user_token)).data.summerArena;
    return {notice: player.teammateNotification, time: game.serverTimestamp};
  }
  expect((await listen()).notice).toBeNull();
  for (const type of [0, 1, 3, 2]) {
    await admin('clock', {add_ms: 5000});
    await admin('notice', {user_code, type});
    const {notice, time} = await listen(0);
    expect(notice).toMatchObject({messageType: type, pageUrl: expect.stringMatching(/"http:.*summer-arena.html"/)});
    expect((await listen(time)).notice).toBeNull();
  }
});
