/** Empty until its content stands. */
export const ExplorePage = () => null;
