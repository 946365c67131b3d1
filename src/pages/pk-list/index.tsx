/** Empty until its content stands. */
export const PKListPage = () => null;
