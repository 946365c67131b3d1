import {act, screen} from '@testing-library/react';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {Strings} from '#/resource/Strings';
import {connectBackend, loadPractice, playSets, renderPages, setLanguage, setUser, signInGuest} from '#/testing';
import {RecentlyLearnPageContainer} from '.';

const DAY = 86_400_000;

test('sections are listed under the period in which they were last practised, and move up with a new star', async () => {
  setLanguage('zh');
  await connectBackend();
  await signInGuest();
  await loadPractice();
  const name = (id: number) => KnowledgeManager.getInstance().getSectionInfo(id)!.label;
  const [first, second, third] = [210101, 210102, 210103] as const;
  const {today, recentlySevenDays} = Strings;
  const texts = [today, recentlySevenDays, ...[first, second, third].map(name)];
  const shown = () =>
    [...document.querySelectorAll('[dir=auto]')].flatMap(({textContent: text}) => (texts.includes(text) ? text : []));

  await setUser({grade_sem_id: '21_0'});
  await renderPages({'recently-learned': RecentlyLearnPageContainer});
  expect(screen.getByText('最近学过')).toBeTruthy();
  expect(shown()).toEqual([]);
  await act(async () => {
    playSets(first, [1], Date.now() - 4 * DAY);
    playSets(second, [1], Date.now() - 60);
    playSets(third, [1]);
  });
  expect(shown()).toEqual([today, name(third), name(second), recentlySevenDays, name(first)]);
  await act(async () => playSets(first, [1, 2], Date.now() + 10));
  expect(shown()).toEqual([today, name(first), name(third), name(second)]);
  await setUser({grade_sem_id: '31_0'});
  expect(shown()).toEqual([]);
});
