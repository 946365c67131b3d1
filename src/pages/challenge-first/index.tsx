/** Empty until its content stands. */
export const ChallengeFirst = () => null;
