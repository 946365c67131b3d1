import {useEffect, useMemo, useRef, useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent, ScrollView} from 'react-native';
import {PushMessageType} from '#/data/DataType';
import type {PushMessage} from '#/data/types/popup';
import {useIsMounted} from '#/hooks/useIsMounted';
import {useStart} from '#/hooks/useStart';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {ApolloManager} from '#/managers/ApolloManager';
import {ofType, PushMessageManager, type UnreadCounts} from '#/managers/PushMessageManager';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {changeHasNewPushMessage} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {newest} from '#/utils';
import {logFailure} from '#/utils/logFailure';

const {HEAD1, HEAD2, HEAD3} = Images.MY_MESSAGE;

/** The tabs, in the order of their pages. */
export const HeaderItems = [
  {type: PushMessageType.WELFARE, icon: HEAD1, title: 'welfare_boss'},
  {type: PushMessageType.DOCTOR, icon: HEAD2, title: 'rabbit_doctor'},
  {type: PushMessageType.SYSTEM, icon: HEAD3, title: 'system_notification'},
] as const;
type HeaderItem = (typeof HeaderItems)[number];

const views = {current: 0};
/** Reports the messages of a type as viewed. The answer says whether other types still have unread ones. */
async function tellServer(type: PushMessageType) {
  const isSameUser = DataDB.userStamp();
  const isLatest = newest(views);
  const view = (await ApolloManager.getInstance().viewPushMessage(type))?.viewPushMessage;
  if (view && isSameUser() && isLatest()) store.dispatch(changeHasNewPushMessage(view.is_alert));
}

const trackTab = (type: PushMessageType) => AnalyticsModule.trackViewScreen('MyMessage', type);

/** The logic of both layouts of the message centre. `pageWidth`: width of one of the three pages. */
export function useMessages(pageWidth: number) {
  const pager = useRef<ScrollView>(null);
  const scrollVelocityX = useRef(0);
  const isMounted = useIsMounted();
  /** Undefined while the list loads. If that fails, these are the messages that were seen before. */
  const [answer, setAnswer] = useState<{messages: PushMessage[]; isLoaded: boolean}>();
  const [unreadCountData, setUnreadCountData] = useState<UnreadCounts>();
  const [selectTabIndex, setSelectTabIndex] = useState(0);
  const latestTab = useRef<number>(undefined);

  function selectTab(index: number) {
    latestTab.current = index;
    setSelectTabIndex(index);
  }
  const scrollToTab = (index: number) => pager.current?.scrollTo({x: pageWidth * index, animated: false});

  async function clearUnreadCount(type: PushMessageType, list = answer?.isLoaded ? answer.messages : undefined) {
    void logFailure('Telling the server of seen messages', () => tellServer(type));
    const manager = PushMessageManager.getInstance();
    const {[type]: count = 0} = await manager.getUnreadMsgCountData();
    // Until the list has loaded, the user has not seen its messages.
    if (!list || count <= 0) return;
    await manager.setUnreadMsgCountData({[type]: 0});
    await manager.setLocalPushMessages(ofType(list, type), type);
    setUnreadCountData(await manager.getUnreadMsgCountData());
  }

  async function load() {
    const manager = PushMessageManager.getInstance();
    const list = await manager.getPushMessages();
    const isLoaded = manager.pushMessages !== undefined;
    const counts = await manager.getUnreadMsgCountData();
    if (!isMounted.current) return;
    const firstUnread = HeaderItems.findIndex(({type}) => (counts[type] ?? 0) > 0);
    // Keeps a tab that was chosen while the list was loading.
    const index = latestTab.current ?? Math.max(firstUnread, 0);
    setAnswer({messages: list, isLoaded});
    setUnreadCountData(counts);
    selectTab(index);
    scrollToTab(index);
    await clearUnreadCount(HeaderItems[index]!.type, isLoaded ? list : undefined);
  }
  useStart(load);
  const hasFailed = answer?.isLoaded === false;
  const latestLoad = useSyncedRef(load);
  // The app itself repeats the request when the network returns.
  useEffect(
    () => (hasFailed ? PushMessageManager.getInstance().arrived.subscribe(() => void latestLoad.current()) : undefined),
    [hasFailed, latestLoad],
  );

  // Keeps the page in place when the width changes with the window.
  useEffect(() => {
    if (latestTab.current) pager.current?.scrollTo({x: pageWidth * latestTab.current, animated: false});
  }, [pageWidth]);

  function onPressTabHeaderItem({type}: HeaderItem, index: number) {
    trackTab(type);
    AnalyticsModule.clickEvent({eventName: 'MyMessageTab', eventDetail: String(type)});
    selectTab(index);
    scrollToTab(index);
    void clearUnreadCount(type);
  }

  function onContainerScroll({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
    scrollVelocityX.current = nativeEvent.velocity?.x ?? 0;
  }

  /** Selects the tab of a page that was flicked, but not of one that was dragged and released at rest. */
  function onMomentScrollEnd({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
    trackTab(HeaderItems[selectTabIndex]!.type);
    // Phones round offsets to their pixels.
    const index = Math.round(nativeEvent.contentOffset.x / pageWidth);
    const item = HeaderItems[index];
    if (!item || index === selectTabIndex || scrollVelocityX.current === 0) return;
    selectTab(index);
    void clearUnreadCount(item.type);
  }

  const lists = useMemo(() => answer && HeaderItems.map(({type}) => ofType(answer.messages, type)), [answer]);
  return {
    pager,
    /** By tab. */
    lists,
    hasFailed,
    retry() {
      setAnswer(undefined);
      void load();
    },
    unreadCountData,
    selectTabIndex,
    onPressTabHeaderItem,
    onContainerScroll,
    onMomentScrollEnd,
  };
}
