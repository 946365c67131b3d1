import {useState} from 'react';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {GiftRedeemManager} from '#/managers/GiftRedeemManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {onShare} from './actions';
import type {ButtonRowItem} from './views/ButtonRow';

const openGiftShop = (isHistory: boolean) => () => readyNavigator()?.navigate('gift-redeem', {isHistory});

/** The rows of the gift shop that the server enables. A failed request is repeated on the next focus. */
export function useGiftRows(): ButtonRowItem[] {
  const [offered, setOffered] = useState({shop: false, history: false});
  useWhileFocused(() => {
    let isCurrent = true;
    async function ask() {
      const shop = await GiftRedeemManager.getInstance().checkIsShowEntry();
      const history = await GiftRedeemManager.getInstance().checkIsShowHistoryEntry();
      if (isCurrent) setOffered({shop, history});
    }
    void ask();
    return () => {
      isCurrent = false;
    };
  }, []);
  const shop = {
    imgSrc: pictures.my_gifts,
    text: byLang('金币兑换礼物', 'Gifts for coins'),
    onPress: openGiftShop(false),
  };
  const history = {imgSrc: pictures.my_orders, text: byLang('兑换记录', 'Gift orders'), onPress: openGiftShop(true)};
  return [...(offered.shop ? [shop] : []), ...(offered.history ? [history] : [])];
}

export const inviteRow = (): ButtonRowItem => ({
  imgSrc: pictures.my_invite,
  text: byLang('邀请好友', 'Invite friends'),
  onPress: onShare,
});
