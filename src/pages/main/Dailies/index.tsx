/** Empty until its content stands. */
export const Dailies = () => null;
