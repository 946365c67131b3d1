/*
 * Gives NovicePage a changeGradeIndex that dispatches to the app's store, in an object that stays
 * the same while dispatch does.
 */
import React, {useMemo} from 'react';
import {changeGradeIndex} from '#/state/actions/UserActions';
import {useAppDispatch} from '#/state/AppStore';
import {NovicePage} from './NovicePage';

export function NovicePageContainer() {
  const dispatch = useAppDispatch();
  const userActions = useMemo(
    () => ({changeGradeIndex: (index: number) => void dispatch(changeGradeIndex(index))}),
    [dispatch],
  );
  return <NovicePage userActions={userActions} />;
}
