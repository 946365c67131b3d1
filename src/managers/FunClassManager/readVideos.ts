import {isPlainObject, mapValues} from 'es-toolkit';
import type {VideoCategory, VideoEntry} from '#/data/types/video';
import {asNumber, asText} from '#/utils/convert';

const texts = {id: asText, title: asText, intro: asText, cover_url: asText, video_id: asText, stream_url: asText};
const numbers = {duration: asNumber, size: asNumber};

/** Videos as the server, the store or a link has them. Values of the wrong type count as missing. */
export const readVideos = (list: unknown): VideoEntry[] =>
  (Array.isArray(list) ? list : []).filter(isPlainObject).map(video => ({
    ...video,
    ...mapValues(texts, (read, name) => read(video[name])),
    ...mapValues(numbers, (read, name) => read(video[name])),
  }));

/** Returns undefined if the value is not a list. */
export const readCategories = (list: unknown): VideoCategory[] | undefined =>
  Array.isArray(list)
    ? list.filter(isPlainObject).map(({name, videos}) => ({name: asText(name) ?? '', videos: readVideos(videos)}))
    : undefined;
