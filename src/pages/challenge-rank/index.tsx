/** Empty until its content stands. */
export const ChallengeRankList = () => null;
