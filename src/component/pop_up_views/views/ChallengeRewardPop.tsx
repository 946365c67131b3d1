/** Empty until its content stands. */
export const ChallengeRewardPopUp = () => null;
