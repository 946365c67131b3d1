import {mallTree} from './furtherCourses';
import type {Language} from './Packs';
import {parentVideos} from './videoLists';

/** What the web page "Discover" lists: the shelves of the course mall, which the Chinese build has, and videos for parents. */
export const discover = (language: Language) => ({
  shelves:
    language === 'zh'
      ? Object.values(mallTree().category ?? {}).map(({node_id, label}) => ({course_id: node_id, title: label}))
      : [],
  videos: parentVideos(language),
});
