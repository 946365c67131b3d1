/** Empty until its content stands. */
export const SummerArenaTeammateNotification = () => null;
