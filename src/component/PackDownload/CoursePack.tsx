import React, {useImperativeHandle, useRef, useState, type Ref} from 'react';
import {useNavigation} from '@react-navigation/native';
import {readNetwork} from '../../../common/network';
import type {CourseNode} from '#/data/types/course';
import {useIsMounted} from '#/hooks/useIsMounted';
import {ResourceManager} from '#/managers/ResourceManager';
import {DataDB} from '#/service/DataDB';
import {newest} from '#/utils';
import {isPackOnDevice, PackFetch} from './PackFetch';

const isPackReady = async (id: number) =>
  (await isPackOnDevice(id)) && !(await ResourceManager.getInstance().checkResourceUpdate(id));

/** False once the kid has cancelled, tapped something else or left the screen. */
type IsWanted = () => boolean;
export interface CoursePackHandle {
  /** Calls `then` once the course's pack is up to date. If it has to be downloaded, the panel opens first. */
  open(course: CourseNode, then: (isWanted: IsWanted) => void): void;
  /** Downloads the pack before the kid needs it. `onFetched` is not called if there was nothing to download. */
  prepare(course: CourseNode, onFetched: () => void): void;
}
type Request = {
  number: number;
  packId: number;
  title: string;
  isOnWifi: boolean;
  isAhead: boolean;
  onSuccess(): void;
};

/** Downloads the packs of courses whose lessons are engine projects. On Wi-Fi the download starts by itself. */
export function CoursePack({ref}: {ref: Ref<CoursePackHandle>}) {
  const [request, setRequest] = useState<Request>();
  const count = useRef(0);
  const isMounted = useIsMounted();
  const navigation = useNavigation();

  async function need({label, resource_info}: CourseNode, isAhead: boolean, then: (isWanted: IsWanted) => void) {
    const isLatest = newest(count);
    const isSameUser = DataDB.userStamp();
    const isWanted = () => isLatest() && isSameUser() && isMounted.current && navigation.isFocused();
    const number = count.current;
    const packId = resource_info?.resource_id;
    setRequest(undefined);
    if (!packId || (await isPackReady(packId))) {
      if (!isAhead && isWanted()) then(isWanted);
      return;
    }
    const isOnWifi = (await readNetwork())?.type === 'wifi';
    const onSuccess = () => isWanted() && then(isWanted);
    if (isWanted()) setRequest({number, packId, title: label, isOnWifi, isAhead, onSuccess});
  }
  useImperativeHandle(ref, () => ({
    open: (course, then) => void need(course, false, then),
    prepare: (course, onFetched) => void need(course, true, onFetched),
  }));

  return (
    request && (
      <PackFetch
        key={request.number}
        packId={request.packId}
        title={request.title}
        isAutomatic={request.isOnWifi}
        isAhead={request.isAhead}
        onSuccess={() => {
          setRequest(undefined);
          request.onSuccess();
        }}
        onCancel={() => {
          newest(count);
          setRequest(undefined);
        }}
      />
    )
  );
}
