/** Empty until its content stands. */
export const Badge = () => null;
