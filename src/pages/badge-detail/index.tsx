/** Empty until its content stands. */
export const BadgeDetail = () => null;
