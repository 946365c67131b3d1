/** Empty until its content stands. */
export const FinishDaily = () => null;
