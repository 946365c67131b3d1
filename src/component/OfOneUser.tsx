import React, {Fragment, type ReactNode} from 'react';
import {useUserKey} from '#/hooks/useUserKey';

/** Remounts its children when the user changes. A guest who registers stays the same user. */
export const OfOneUser = ({children}: {children: ReactNode}) => <Fragment key={useUserKey()}>{children}</Fragment>;
