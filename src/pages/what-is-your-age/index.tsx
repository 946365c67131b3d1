// Empty until its content stands.
export {EmptyPage as WhatIsYourAge} from '#/Navigator/EmptyPage';
