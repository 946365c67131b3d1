import {useEffect, useRef, useState} from 'react';
import {useIsMounted} from '#/hooks/useIsMounted';
import {DataDB} from '#/service/DataDB';
import {videoLikes} from './likes';

/** Whether the kid likes a video. A tap changes the state at once. The server can only toggle its own state. */
export function useLike(videoId: string, initial: boolean) {
  const [isLiked, setLiked] = useState(initial);
  const isMounted = useIsMounted();
  const taps = useRef(0);
  const isKnown = useRef(false);

  /** Calls `take` with the server's state, unless the kid has tapped since: the reply may be outdated then. */
  async function ask(take: (isLiked: boolean) => void) {
    const isSameUser = DataDB.userStamp();
    const before = taps.current;
    const {data} = await videoLikes.get(videoId);
    if (!isMounted.current || !isSameUser() || before !== taps.current) return;
    if (typeof data?.is_liked !== 'boolean') return;
    isKnown.current = true;
    take(data.is_liked);
  }
  useEffect(() => {
    void ask(setLiked);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- `ask` reads refs only
  }, [videoId]);

  async function toggle() {
    const tap = ++taps.current;
    setLiked(!isLiked);
    await videoLikes.like(videoId);
    if (!isKnown.current && tap === taps.current) await ask(setLiked);
  }
  return {isLiked, toggle};
}
