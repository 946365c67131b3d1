import React, {useRef, useState} from 'react';
import {useIsFocused, useRoute, type RouteProp} from '@react-navigation/native';
import {PARENT_CLASS} from '#/common/StorageKeys';
import type {VideoPageParams} from '#/data/types/video';
import {useBackKey} from '#/hooks/useBackKey';
import {useClose} from '#/hooks/useLeave';
import {EmptyPage} from '#/pages/EmptyPage';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {playListOf} from './rules';
import {useSurroundings} from './useSurroundings';
import {VideoScreen} from './VideoScreen';

type Props = ReturnType<typeof playListOf> & {params: VideoPageParams};

function Player({params, allVideos, video}: Props) {
  const isFocused = useIsFocused();
  const leave = useClose();
  const screen = useRef<VideoScreen>(null);
  useSurroundings();
  useBackKey(() => {
    screen.current?.goBack();
    return true;
  });
  return video && <VideoScreen ref={screen} {...{params, allVideos, video, isFocused, leave}} />;
}

/** Plays videos one after the other, in landscape on every device. */
export function CommonVideoPage() {
  const {params} = useRoute<RouteProp<{CommonVideo: VideoPageParams | undefined}, 'CommonVideo'>>();
  const [list] = useState(() =>
    playListOf(params ?? {}, storedRecord<{next: unknown}>(DataDB.getCurrentUserKey() + PARENT_CLASS)),
  );
  if (params && list.video) return <Player {...list} params={params} />;
  return <EmptyPage />;
}
