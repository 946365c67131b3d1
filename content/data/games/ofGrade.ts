/** By grade id: sums that a child of this grade has learnt and does in the head, from easy to hard. */
export const sumsOfGrade: Record<number, number[]> = {
  10: [311, 313],
  11: [321, 322, 313],
  21: [411, 413, 423, 521, 522],
  31: [611, 621, 721, 722],
  41: [912, 913, 921, 922],
  51: [921, 922, 932, 1021],
  61: [922, 932, 1021, 1111],
};

/** The same for "<", "=" and ">". */
export const signsOfGrade: Record<number, number[]> = {
  10: [232],
  11: [232],
  21: [232, 513],
  31: [513],
  41: [513, 1213],
  51: [1213, 1232],
  61: [1213, 1232],
};
