import {waitFor} from '@testing-library/react';
import '#/managers';
import {DataDB} from '#/service/DataDB';
import {fetchUser} from '#/service/UserData/fetchUser';
import {connectBackend, signInGuest} from '#/testing';

/** What version 9.11.1 has stored for a child who played and changed the level without a network. */
const stored = {
  store_action_history: [
    {
      module_name: 'make_ten',
      action_type: 'Achievement',
      reward_item: {game_stage: 2, chapter: '1', grades: 1},
      client_timestamp: 1772413298500,
    },
  ],
  store_game_action_logs: [
    {module_name: 'make_ten', action_type: 'FinishStage', game_stage: 2, stars: 3, client_timestamp: 1772413298500},
  ],
  store_learning_journey_action_logs: [
    {
      rewards: [{id: 1, count: 20}],
      is_show: false,
      data: {topic: 'mini_course', chapter: '533', level: 1001, strategies_id: 23, star: 3},
      client_timestamp: 1772413240600,
    },
  ],
  unsentUserInfo: {level: 7005},
};

test('what an earlier version has stored unsent reaches the server once', async () => {
  await connectBackend();
  await signInGuest();
  for (const [name, value] of Object.entries(stored)) DataDB.setUserItem(name, JSON.stringify(value));
  for (let times = 0; times < 2; times++) {
    await fetchUser();
    const left = () => Object.keys(stored).map(name => DataDB.getUserItemList(name));
    await waitFor(() => expect(left()).toEqual([[], [], [], []]));
  }
  const {requests} = await readLog();
  const sent = (what: string) => requests.filter(request => request.sent.includes(what)).length;
  expect(['Achievement', 'FinishStage', 'mini_course', '7005'].map(sent)).toEqual([1, 1, 1, 1]);
});
