import {useCallback, useEffect, useState} from 'react';
import Clipboard from '@react-native-clipboard/clipboard';
import {ApolloManager} from '#/managers/ApolloManager';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {changeDoduvaID} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {logFailure} from '#/utils/logFailure';
import {useUserKey} from './useUserKey';

/** The id by which parents name their account to the developers, "" until the server has told it, and a way to copy it. */
export function useKorinId() {
  const userKey = useUserKey();
  const [id, setId] = useState('');

  useEffect(() => {
    setId('');
    const isSameUser = DataDB.userStamp();
    void logFailure('The Korin ID', async () => {
      const info = await ApolloManager.getInstance().getUserBasicInfo();
      if (!info || !isSameUser()) return;
      store.dispatch(changeDoduvaID(info.doduva_id ?? null));
      setId(String(info.doduva_id || ''));
    });
  }, [userKey]);

  const copy = useCallback(() => {
    Clipboard.setString(id);
    ToastManager.getInstance().show({
      contentText: Strings.copy_success_toast,
      rightImg: Images.GENERAL.RABBIT,
    });
  }, [id]);
  return {id, copy};
}
