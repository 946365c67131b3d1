import React from 'react';
import {useUserKey} from '#/hooks/useUserKey';
import {KeyboardExplainPage} from './KeyboardExplainPage';

/** Another user gets a page of their own. */
export const KeyboardExplainPageContainer = () => <KeyboardExplainPage key={useUserKey()} />;
