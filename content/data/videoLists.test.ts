/** @jest-environment node */
import {uniq} from 'es-toolkit';
import {clipSeconds} from '../clips';
import {languages} from './Packs';
import {parentVideos, videoLists, videosAfter} from './videoLists';

test.each(languages)(
  '%s: each grade has videos in every category, none of them twice, and each can be played',
  language => {
    for (const [grade, categories] of Object.entries(videoLists(language))) {
      const ids = categories.flatMap(({videos}) => videos.map(({id}) => id!));
      // The grade is compared along with the sizes so that a failure names it. Each of the four
      // categories needs at least two videos.
      expect({grade, sizes: categories.map(({videos}) => videos.length > 1)}).toEqual({
        grade,
        sizes: Array(4).fill(true),
      });
      expect(uniq(ids)).toEqual(ids);
      // A length of zero or none marks a video that can't be played.
      expect([...ids, ...parentVideos(language).map(({id}) => id!)].filter(id => !clipSeconds(id))).toEqual([]);
    }
  },
);

test('recommends the videos that follow in the category, then those before', () => {
  // The first category of grade 51. The order below holds up to seven videos, as `videosAfter`
  // stops at six.
  const explained = videoLists('zh')[51]![0]!.videos.map(({id}) => id);
  const [first, second, ...rest] = explained;
  expect(videosAfter(second!, 'zh').map(({id}) => id)).toEqual([...rest, first]);
  // An id in no category gives an empty list, not an error.
  expect(videosAfter('unknown', 'zh')).toEqual([]);
});
