/** Empty until its content stands. */
export const TopBar = () => null;
