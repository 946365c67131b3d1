/** Empty until its content stands. */
export const DailiesPage = () => null;
