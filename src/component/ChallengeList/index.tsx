/** Empty until its content stands. */
export const ChallengeList = (_props: {entryPoint: string}) => null;
export const PagedChallengeList = (_props: {page?: 'challenge' | 'home' | 'explore'}) => null;
