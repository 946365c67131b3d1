import React, {useEffect, useMemo} from 'react';
import {isOffline, readNetwork} from '../../../common/network';
import {colors} from '#/common/theme';
import type {UserBadge} from '#/data/types/badges';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {BadgeManager} from '#/managers/BadgeManager';
import {forgetShownAwards, nextAward, noteShownAward} from '#/managers/BadgeManager/awards';
import {EnvManager} from '#/managers/env/EnvManager';
import {PageRoot} from '#/pages/PageRoot';
import {useAppSelector} from '#/state/AppStore';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';
import {detailOf, sortBadges} from './badgeLists';
import {Landscape} from './Landscape';
import {Portrait} from './Portrait';

const none: UserBadge[] = [];

/** While the page is focused and the phone is online, offers the earned awards, one at a time. */
function useAwards(unclaimed: UserBadge[]) {
  useEffect(forgetShownAwards, []);
  useWhileFocused(() => {
    let isCurrent = true;
    async function offer() {
      const isOnline = !isOffline(await readNetwork());
      const badge = isCurrent && isOnline ? nextAward(unclaimed) : undefined;
      if (!badge) return;
      noteShownAward(badge.badge_id);
      openDialog({type: 'Badge', data: {badge_item: badge}});
    }
    void offer();
    return () => {
      isCurrent = false;
    };
  }, [unclaimed]);
}

/** The kid's badges, as last loaded from the server. */
export function PersonalBadge() {
  const badges = useAppSelector(({user}) => user.user_all_badges) ?? none;
  const serverTime = useAppSelector(({user}) => user.current_time);
  const {now, unclaimedBadges, ...lists} = useMemo(() => {
    const seconds = serverTime ?? EnvManager.getInstance().getAppTime() / 1000;
    return {now: seconds, ...sortBadges(badges, id => BadgeManager.getInstance().getBadgeItemResource(id), seconds)};
  }, [badges, serverTime]);
  useAwards(unclaimedBadges);

  function goToBadgeDetail(badge: UserBadge) {
    const item = BadgeManager.getInstance().getBadgeItemResource(badge.badge_id);
    if (!item) return;
    const sensorsdataparams = {$element_content: badge.badge_name};
    readyNavigator()?.navigate('badge-detail', {...detailOf(badge, item, lists, now), sensorsdataparams});
  }
  const layout = {...lists, goToBadgeDetail};
  return (
    <PageRoot
      titleBar={null}
      style={{backgroundColor: colors.night}}
      portraitView={<Portrait {...layout} />}
      landscapeView={<Landscape {...layout} />}
    />
  );
}
