/** Empty until its content stands. */
export const ChallengeListPage = () => null;
