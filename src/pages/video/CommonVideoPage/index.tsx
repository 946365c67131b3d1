import React, {useState} from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {PARENT_CLASS} from '#/common/StorageKeys';
import type {VideoPageParams} from '#/data/types/video';
import {EmptyPage} from '#/pages/EmptyPage';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {playListOf} from './rules';
import {VideoScreen} from './VideoScreen';

/** Plays videos one after the other, in landscape on every device. */
export function CommonVideoPage() {
  const {params} = useRoute<RouteProp<{CommonVideo: VideoPageParams | undefined}, 'CommonVideo'>>();
  const [list] = useState(() =>
    playListOf(params ?? {}, storedRecord<{next: unknown}>(DataDB.getCurrentUserKey() + PARENT_CLASS)),
  );
  if (params && list.video) return <VideoScreen params={params} allVideos={list.allVideos} video={list.video} />;
  return <EmptyPage />;
}
