import {useCallback} from 'react';
import Clipboard from '@react-native-clipboard/clipboard';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {changeDoduvaID} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {useRequest} from './useRequest';

async function loadKorinId() {
  // A sign-out can leave a guest whom the server does not know yet.
  if (!StoreManager.getInstance().getUserToken()) return null;
  const isSameUser = DataDB.userStamp();
  const info = await ApolloManager.getInstance().getUserBasicInfo();
  if (info && isSameUser()) store.dispatch(changeDoduvaID(info.doduva_id ?? null));
  return info?.doduva_id ?? null;
}

/** The id by which parents name their account to the developers, "" until the server has told it, and a way to copy it. */
export function useKorinId() {
  const id = String(useRequest(loadKorinId, []).data || '');
  const copy = useCallback(() => {
    Clipboard.setString(id);
    ToastManager.getInstance().show({contentText: Strings.copy_success_toast, rightImg: Images.GENERAL.RABBIT});
  }, [id]);
  return {id, copy};
}
