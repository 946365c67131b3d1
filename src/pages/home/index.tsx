import React, {type ComponentProps} from 'react';
import {V900} from './V900';

export {V900 as Home};

/** The home page with lessons that cannot be tapped. */
export const HomeShown = ({route}: ComponentProps<typeof V900>) => <V900 route={route} />;
