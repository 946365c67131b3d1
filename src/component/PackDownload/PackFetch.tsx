import React, {useEffect, useRef, useState} from 'react';
import {DownloadStatus} from '#/data/Enumerations';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {useTimeout} from '#/hooks/useTimeout';
import {ResourceManager} from '#/managers/ResourceManager';
import {downloadPack} from '#/managers/ResourceManager/downloadPack';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {newest} from '#/utils';
import {Log} from '#/utils/LogUtils';
import {PackDownload} from './PackDownload';

/** The first lessons ship with the app, and have no downloaded folder. */
export async function isPackOnDevice(id: number) {
  const packs = ResourceManager.getInstance();
  return id in packs.localResourceInfo || packs.checkLocalResourceExist(id);
}

type Props = {
  packId: number;
  title: string;
  /** Starts the download without a press. */
  isAutomatic: boolean;
  /** The pack is downloaded for later use, so nothing starts afterwards. */
  isAhead?: boolean;
  /** Called once the whole pack is on the device. */
  onSuccess(): void;
  onCancel(): void;
};

/** How long the finished download is shown, in ms. */
const DONE = 400;

/**
 * Downloads a pack. After a failure the panel stays open for another try. Closing the panel does not stop the download:
 * the pack is then ready for the next time.
 */
export function PackFetch({packId, title, isAutomatic, isAhead, onSuccess, onCancel}: Props) {
  const [{status, progress}, setState] = useState({
    status: isAutomatic ? DownloadStatus.Downloading : (DownloadStatus.NoDownload as DownloadStatus),
    progress: 0,
  });
  const attempts = useRef(0);

  async function download() {
    const isLatest = newest(attempts);
    const show = (next: DownloadStatus, fraction = 0) => isLatest() && setState({status: next, progress: fraction});
    show(DownloadStatus.Downloading);
    try {
      await downloadPack(packId, fraction => show(DownloadStatus.Downloading, fraction));
      if (!(await isPackOnDevice(packId))) throw new Error('Its files are missing');
    } catch (error) {
      Log.i(`No pack ${packId} for ${title} : `, error);
      if (isLatest()) toast(Strings.warn_network_retry);
      show(DownloadStatus.NoDownload);
      return;
    }
    show(DownloadStatus.FinishDownload, 1);
  }
  const begin = useSyncedRef(() => void (isAutomatic && download()));
  useEffect(() => {
    begin.current();
    return () => void newest(attempts);
  }, [packId, begin]);

  useTimeout(onSuccess, status === DownloadStatus.FinishDownload ? DONE : null);

  return (
    <PackDownload
      title={title}
      status={status}
      progress={progress}
      isAhead={isAhead}
      onPress={() => (status === DownloadStatus.FinishDownload ? onSuccess() : void download())}
      onClose={onCancel}
    />
  );
}
