/*
 * Shows the question before a sign-out and turns busy once it is confirmed.
 */
import React, {useState} from 'react';
import {once} from 'es-toolkit';
import {QuestionCard} from '#/component/QuestionCard';
import {Strings} from '#/resource/Strings';

type Props = {cancel: () => void; confirm: () => void};

/** Asks before a sign-out, and shows a spinner while it runs. */
export function LogoutTip({cancel, confirm}: Props) {
  // The state keeps one wrapper over all renders, so a second tap cannot start a second sign-out.
  // It also keeps the `confirm` of the first render.
  const [signOut] = useState(() => once(confirm));
  const [isLoading, setLoading] = useState(false);
  return (
    <QuestionCard
      title={Strings.login_sign_out}
      text={Strings.login_learn_record_miss}
      cancelLabel={Strings.cancel}
      confirmLabel={Strings.sure}
      isBusy={isLoading}
      cancel={cancel}
      confirm={() => {
        setLoading(true);
        signOut();
      }}
    />
  );
}
