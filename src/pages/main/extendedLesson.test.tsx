import {act, fireEvent, screen} from '@testing-library/react';
import {extendCourseGameKey} from '#/data/Enumerations';
import {ApolloManager} from '#/managers/ApolloManager';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {
  blankPages,
  buildCourse,
  connectBackend,
  pass,
  passUntil,
  renderScreens,
  setCourse,
  setLayout,
  setProgress,
  signInGuest,
} from '#/testing';

const packs = ResourceManager.getInstance();
const startGame = jest.spyOn(GameManager.getInstance(), 'startGame').mockImplementation();

test('a lesson of an extended unit starts from the home after the unit’s pack is downloaded, if the pack contains it', async () => {
  jest.useFakeTimers();
  setLayout('HD');
  blankPages('dialog');
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  await packs.init();
  // The list only renders rows in view, so the level contains no other units.
  const tree = buildCourse();
  const level = tree.levels[7001]!;
  level.children = level.children.slice(2);
  setCourse(tree);
  await setProgress({});

  await renderScreens();
  await passUntil(() => screen.queryByText('从哪面看'));
  expect(screen.queryByLabelText('未解锁')).toBeNull();
  const tap = () => act(async () => void fireEvent.click(screen.getByText('从哪面看')));
  await tap();
  await passUntil(() => startGame.mock.calls.length);
  await pass(1000);
  expect(startGame.mock.calls).toMatchObject([
    [{gameId: extendCourseGameKey(7151, 21512), courseId: 2151, config: {levels: {1: {n: 8}}}}],
  ]);

  jest.spyOn(packs, 'getLocalJsonInResourceInfo').mockResolvedValue({lessons: []});
  const toast = jest.spyOn(ToastManager.getInstance(), 'show');
  await tap();
  await passUntil(() => toast.mock.calls.length);
  expect([toast.mock.calls, startGame.mock.calls.length]).toEqual([[[{contentText: Strings.warn_network_retry}]], 1]);
});
