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
  // After a sign-out the current user can be a guest who is not registered on the server yet.
  if (!StoreManager.getInstance().getUserToken()) return null;
  const isSameUser = DataDB.userStamp();
  const info = await ApolloManager.getInstance().getUserBasicInfo();
  if (info && isSameUser()) store.dispatch(changeDoduvaID(info.doduva_id ?? null));
  return info?.doduva_id ?? null;
}

/** Returns the id that parents quote to support ("" until the server has sent it) and a function that copies it. */
export function useKorinId() {
  const id = String(useRequest(loadKorinId, []).data || '');
  const copy = useCallback(() => {
    Clipboard.setString(id);
    ToastManager.getInstance().show({contentText: Strings.copy_success_toast, rightImg: Images.GENERAL.RABBIT});
  }, [id]);
  return {id, copy};
}
