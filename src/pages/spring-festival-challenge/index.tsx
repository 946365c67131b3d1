/** Empty until its content stands. */
export const SpringFestivalChallenge = () => null;
