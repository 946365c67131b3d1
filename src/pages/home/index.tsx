import React, {type ComponentProps} from 'react';
import {V900} from './V900';

export {V900 as Home};

/** The same page where its lessons lead nowhere. */
export const HomeShown = ({route}: ComponentProps<typeof V900>) => <V900 route={route} />;
