/** Empty until its content stands. */
export const ChallengeRecords = () => null;
