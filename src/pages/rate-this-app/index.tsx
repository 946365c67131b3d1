// Empty until its content stands.
export const RateThisApp = () => null;
