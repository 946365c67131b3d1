import React, {useEffect, useEffectEvent, useRef, useState} from 'react';
import {DownloadStatus} from '#/data/Enumerations';
import {useTimeout} from '#/hooks/useTimeout';
import {downloadPack} from '#/managers/CocosPackageManager/downloadPack';
import {ResourceManager} from '#/managers/ResourceManager';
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
  /** Begins without a press. */
  isAutomatic: boolean;
  /** Fetched for later: nothing starts afterwards. */
  isAhead?: boolean;
  /** Once the whole pack is on the device. */
  onSuccess(): void;
  onCancel(): void;
};

/** Time to see that the download is done, in ms. */
const DONE = 400;

/**
 * Fetches a pack while it is mounted. A failure leaves the panel open for another try. Closing only ends the wait: the
 * pack still comes in, for the next time.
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
  const begin = useEffectEvent(() => void (isAutomatic && download()));
  useEffect(() => {
    begin();
    return () => void newest(attempts);
  }, [packId]);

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
