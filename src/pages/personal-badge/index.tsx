/** Empty until its content stands. */
export const PersonalBadge = () => null;
