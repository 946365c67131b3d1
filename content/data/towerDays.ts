/** Check-ins of a month that unlock each gift of its tower. */
export const towerDays = [1, 3, 6, 10, 15, 20, 25] as const;
