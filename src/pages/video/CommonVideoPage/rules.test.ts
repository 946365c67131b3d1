import type {VideoPageParams} from '#/data/types/video';
import {followingOf, playListOf, positionOf, resumeAt} from './rules';

test.each([
  [42, 42, 0, 42],
  [undefined, 0, 0, 0],
  [{curSeconds: 42.9, totalSeconds: 60}, 42, 60, 42],
  [{curSeconds: 57, totalSeconds: 60}, 57, 60, 0],
  [{curSeconds: 'a', totalSeconds: null}, 0, 0, 0],
])('a video left at %j is at %s of %s s, and resumes at %s', (record, curSeconds, totalSeconds, start) => {
  const position = positionOf(record);
  expect([position, resumeAt(position)]).toEqual([{curSeconds, totalSeconds}, start]);
});

describe('the play list', () => {
  const given: Partial<VideoPageParams> = {videos: [{id: '7'}], from: 'parentClass'};
  const next = [
    {chapter_id: 2, videos: [{id: 'a', video_id: '5'}, null, {id: 'b'}]},
    {chapter_id: 3, videos: [{id: 'c', video_id: 7}]},
    'no chapter',
  ];
  const whole = [
    {chapter_id: 2, id: '5', video_id: '5'},
    {chapter_id: 2, id: 'b'},
    {chapter_id: 3, id: 7, video_id: 7},
  ];

  test.each([
    ['goes on through the chapters for parents', given, next, whole, whole[2]],
    ['begins with a video that no chapter has', {...given, videos: [{id: '8'}]}, next, whole, {id: '8'}],
    ['stays without chapters', given, undefined, given.videos, given.videos![0]],
    ['stays for a fun class', {...given, from: 'tavrelio'}, next, given.videos, given.videos![0]],
    ['can be empty', {}, next, [], undefined],
  ] as const)('%s', (_, params, stored, allVideos, video) => {
    expect(playListOf(params as VideoPageParams, {next: stored})).toEqual({allVideos, video});
  });

  test('ends after its last video, and stops before one without a file', () => {
    const videos = [{id: '1'}, {title: 'soon'}, {id: '3'}];
    expect(['1', '3', 'other'].map(id => followingOf(videos, {id}))).toEqual(['unpublished', 'over', videos[0]]);
  });
});
