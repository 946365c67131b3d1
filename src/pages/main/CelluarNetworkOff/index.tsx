// Empty until its content stands.
export const CelluarNetworkOff = () => null;
