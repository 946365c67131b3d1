import React, {useEffect, useImperativeHandle, useRef, useState, type Ref} from 'react';
import {DownloadStatus, PackDownload} from '#/component/PackDownload';
import type {LessonNode} from '#/data/types/course';
import {downloadPack} from '#/managers/CocosPackageManager/downloadPack';
import {ResourceManager} from '#/managers/ResourceManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {newest} from '#/utils';
import {Log} from '#/utils/LogUtils';

export {DownloadStatus};

/** The first lessons ship with the app, and have no downloaded folder. */
export async function isPackOnDevice(id: number) {
  const packs = ResourceManager.getInstance();
  return id in packs.localResourceInfo || packs.checkLocalResourceExist(id);
}

export type DownloadHandle = {
  /** Opens the panel and fetches the pack. A failure leaves it open for another try. */
  download(onSuccess: () => void): void;
};
type Props = {lesson: LessonNode; onCancel: () => void; ref?: Ref<DownloadHandle>};
type Request = {onSuccess: () => void; status: DownloadStatus; progress: number};

/** Fetches the lesson's pack. Closing only ends the wait: the pack still comes in, for the next tap. */
export function DownloadButton({lesson, onCancel, ref}: Props) {
  const [request, setRequest] = useState<Request>();
  const attempts = useRef(0);
  useEffect(() => () => void newest(attempts), []);

  async function download(onSuccess: () => void) {
    const id = lesson.resource_info.resource_id;
    const isLatest = newest(attempts);
    const show = (status: DownloadStatus, progress = 0) => isLatest() && setRequest({onSuccess, status, progress});
    show(DownloadStatus.Downloading);
    try {
      await downloadPack(id, progress => show(DownloadStatus.Downloading, progress));
      if (!(await isPackOnDevice(id))) throw new Error('Its files are missing');
    } catch (error) {
      Log.i(`No pack ${id} for the lesson : `, error);
      if (isLatest()) ToastManager.getInstance().show({contentText: Strings.warn_network_retry});
      show(DownloadStatus.NoDownload);
      return;
    }
    show(DownloadStatus.FinishDownload, 1);
  }
  useImperativeHandle(ref, () => ({download: onSuccess => void download(onSuccess)}));

  function finish({onSuccess}: Request) {
    setRequest(undefined);
    onSuccess();
  }
  useEffect(() => {
    if (request?.status !== DownloadStatus.FinishDownload) return undefined;
    // Long enough to see that it is done.
    const timer = setTimeout(finish, 400, request);
    return () => clearTimeout(timer);
  }, [request]);

  function cancel() {
    newest(attempts);
    setRequest(undefined);
    onCancel();
  }

  return (
    request && (
      <PackDownload
        title={lesson.label}
        status={request.status}
        progress={request.progress}
        onPress={() =>
          request.status === DownloadStatus.FinishDownload ? finish(request) : void download(request.onSuccess)
        }
        onClose={cancel}
      />
    )
  );
}
