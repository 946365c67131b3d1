import {useEffect, type RefObject} from 'react';
import type {PageHandle} from '../../../common/PlainWebView';
import {useIsSeen} from '#/hooks/useIsSeen';

const hide = `Object.defineProperties(document, {
  hidden: {value: true, configurable: true},
  visibilityState: {value: 'hidden', configurable: true},
});`;
const show = 'delete document.hidden; delete document.visibilityState;';
const notify = "document.dispatchEvent(new Event('visibilitychange')); true;";

/**
 * Tells the page that it is hidden while a lock or another screen covers it, so that its game or video pauses. A web
 * view by itself does this only when the app leaves the foreground. Returns the script for a page that loads.
 */
export function useVisibility(view: RefObject<PageHandle | null>) {
  const isSeen = useIsSeen();
  useEffect(() => {
    if (isSeen) return undefined;
    const {current: page} = view;
    page?.injectJavaScript(hide + notify);
    return () => page?.injectJavaScript(show + notify);
  }, [view, isSeen]);
  return isSeen ? undefined : hide + notify;
}
