import {useEffect, useState} from 'react';
import blob from 'react-native-blob-util';
import {splashDebugKEY, splashIpKEY, splashPortKEY} from '#/common/StorageKeys';
import type {SplashConfig} from '#/data/types/resources';
import {useLoaded} from '#/hooks/useLoaded';
import {EnvManager} from '#/managers/env/EnvManager';
import {SplashManager} from '#/managers/SplashManager';
import {getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {packFolder} from '../DynamicView/packFiles';

type Splash = {animJson: unknown; config: Partial<SplashConfig>; isDebugMode: boolean};

const POLL_MS = 1000;

const devData = (key: string) => EnvManager.getInstance().getDevData(key);

/** A designer's mode: the splash stays on screen and follows the layout on their machine. */
export const isSplashDebugMode = () => Boolean(devData(splashDebugKEY));

async function loadSplash(): Promise<Splash> {
  const manager = SplashManager.getInstance();
  const config = manager.getCurrentConfig();
  manager.trackSplashShowCount(config.id);
  const text = await blob.fs.readFile(getWritablePath(`${packFolder(config.resource_id)}config.json`), 'utf8');
  return {animJson: JSON.parse(text), config, isDebugMode: isSplashDebugMode()};
}

async function fetchDraft(signal: AbortSignal): Promise<unknown> {
  const reply = await fetch(`http://${devData(splashIpKEY)}:${devData(splashPortKEY)}/api`, {signal});
  return (await reply.json()).data;
}

/** Records this showing and loads the splash. Returns undefined until then, or if its layout file is unreadable. */
export function useSplashScreenConfig(): Splash | undefined {
  const splash = useLoaded(loadSplash);
  const [draft, setDraft] = useState<{animJson: unknown}>();
  const isPolling = splash?.isDebugMode;
  useEffect(() => {
    if (!isPolling) return undefined;
    const requests = new AbortController();
    const timer = setInterval(() => {
      fetchDraft(requests.signal).then(
        animJson => setDraft({animJson}),
        (error: unknown) => Log.i('No splash layout from the designer : ', error),
      );
    }, POLL_MS);
    return () => {
      clearInterval(timer);
      requests.abort();
    };
  }, [isPolling]);
  return splash && {...splash, ...draft};
}
