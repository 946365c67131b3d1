import {useCallback, useState} from 'react';
import {NetworkStatus} from '@apollo/client';
import {isEqual} from 'es-toolkit';
import type {KidEntry} from '#/data/types/account';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {ApolloManager} from '#/managers/ApolloManager';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {useAppSelector} from '#/state/AppStore';
import {store} from '#/state/DataStore';
import {logFailure} from '#/utils/logFailure';
import {markCurrentKid} from '#/utils/markCurrentKid';

const none: KidEntry[] = [];

/** Resolves to whether the server has answered. */
async function loadKids() {
  const before = store.getState().user.kids;
  const isSameUser = DataDB.userStamp();
  const kids = await ApolloManager.getInstance().characterList();
  const {user} = store.getState();
  // The answer is outdated if a kid was added, edited or deleted since the request.
  if (kids && isSameUser() && isEqual(user.kids, before))
    store.dispatch(updateUser({kids: markCurrentKid(kids, user.subid)}));
  return Boolean(kids);
}

/** The account's kids, reloaded on each focus. */
export function useKids() {
  const kids = useAppSelector(({user}) => user.kids) ?? none;
  const [hasFailed, setFailed] = useState(false);
  const refetch = useCallback(async () => {
    setFailed(false);
    setFailed(!(await logFailure('Loading the kids', loadKids)));
  }, []);
  useWhileFocused(() => void refetch(), [refetch]);
  const whileEmpty = hasFailed ? NetworkStatus.error : NetworkStatus.loading;
  return {kids, networkStatus: kids.length > 0 ? NetworkStatus.ready : whileEmpty, refetch};
}
