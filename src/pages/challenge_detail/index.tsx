/** Empty until its content stands. */
export const ChallengeDetail = () => null;
