const DAY = 86_400_000;

test('a guest gets one common popup a day from the second on, in turn; a forced update comes every time', async () => {
  const address = await startBackend();
  async function post(path: string, body: object, usertoken = '') {
    const headers = {'content-type': 'application/json', usertoken};
    return (await fetch(`${address}/api/cn/${path}`, {method: 'POST', headers, body: JSON.stringify(body)})).json();
  }
  await admin('reset', {quiet: false});
  await admin('clock', {set: Date.UTC(2026, 2, 2)});
  const {user_token} = (await post('register_guest', {})).data;
  const ids = async () => {
    const {data} = await post('graphql/v1', {query: '{popupList {id}}'}, user_token);
    return data.popupList.map(({id}: {id: number}) => id);
  };

  expect(await ids()).toEqual([]);
  await admin('clock', {add_ms: DAY});
  await admin('quiet', {quiet: true});
  expect(await ids()).toEqual([]);
  await admin('quiet', {quiet: false});
  const common = await ids();
  expect(await ids()).toEqual([]);
  for (let day = 3; day <= 5; day++) {
    await admin('clock', {add_ms: DAY});
    common.push(...(await ids()));
  }
  expect(common).toHaveLength(4);
  expect(new Set(common).size).toBe(3);

  const popups = ['force_update', 'Activity'].map((popup_type, id) => ({id, popup_type}));
  await admin('kid', {set: {offers: {popups}}});
  expect([await ids(), await ids()]).toEqual([[0, 1], [0]]);
});
