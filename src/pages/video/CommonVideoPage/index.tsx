import React, {useRef, useState} from 'react';
import {StackActions, useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {PARENT_CLASS} from '#/common/StorageKeys';
import type {RouteParams} from '#/data/routes';
import type {VideoPageParams} from '#/data/types/video';
import {useBackKey} from '#/hooks/useBackKey';
import {EmptyPage} from '#/pages/EmptyPage';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {playListOf} from './rules';
import {useSurroundings} from './useSurroundings';
import {VideoScreen} from './VideoScreen';

type Props = ReturnType<typeof playListOf> & {params: VideoPageParams};

function Player({params, allVideos, video}: Props) {
  const {key} = useRoute();
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  const screen = useRef<VideoScreen>(null);
  useSurroundings();
  useBackKey(() => {
    screen.current?.goBack();
    return true;
  });
  /** This screen and no other: whoever was told of the end may have opened one above it. */
  const leave = () => navigation.dispatch({...StackActions.pop(), source: key, target: navigation.getState().key});
  return video && <VideoScreen ref={screen} {...{params, allVideos, video, leave}} />;
}

/** Plays one video after the other, in landscape on every device. */
export function CommonVideoPage() {
  const {params} = useRoute<RouteProp<{CommonVideo: VideoPageParams | undefined}, 'CommonVideo'>>();
  const [list] = useState(() =>
    playListOf(params ?? {}, storedRecord<{next: unknown}>(DataDB.getCurrentUserKey() + PARENT_CLASS)),
  );
  if (params && list.video) return <Player {...list} params={params} />;
  return <EmptyPage />;
}
