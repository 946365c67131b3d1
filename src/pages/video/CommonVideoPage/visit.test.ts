import {STORE_WATCHED_VIDEOS_RECORD} from '#/common/StorageKeys';
import {DataDB} from '#/service/DataDB';
import {startVisit} from './visit';

test('a video starts where the bar was dragged to while it loaded', () => {
  DataDB.setItemObj(STORE_WATCHED_VIDEOS_RECORD, {7: {curSeconds: 12, totalSeconds: 40}});
  const video = {id: '7'};
  const visit = startVisit({videos: [video], from: 'parentClass'}, [video], video, jest.fn());
  const [seek, ignored] = [jest.fn(), jest.fn()];
  visit.attach({play: ignored, pause: ignored, resume: ignored, resetPlayer: ignored, setVolume: ignored, seek});
  visit.seek(30);
  visit.onProgress({current: 0, duration: 40});
  visit.onProgress({current: 30, duration: 40});
  expect(seek.mock.calls).toEqual([[30], [30]]);
});
