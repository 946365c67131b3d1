import React from 'react';
import {useKorinId} from '#/hooks/useKorinId';
import {useAccountInfo} from '#/managers/ApolloManager/hooks';
import {Strings} from '#/resource/Strings';
import {Group} from './views/Row';

/** The user's ids: the Korin ID, which a tap copies, and the parent's login account. */
export function PersonalInfo() {
  const {id, copy} = useKorinId();
  const account = useAccountInfo().data?.account;
  return (
    <Group
      rows={[
        {label: Strings.personal_doduva_id, note: id, press: copy, hasArrow: false},
        {label: Strings.login, note: account?.phone || account?.email || '', hasArrow: false},
      ]}
    />
  );
}
