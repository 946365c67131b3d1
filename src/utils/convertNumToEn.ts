const endings = ['th', 'st', 'nd', 'rd'];

/** 1st, 2nd, 3rd, 4th … */
export function convertNumToEn(number: number) {
  const isTeen = Math.floor(number / 10) % 10 === 1;
  return `${number}${(!isTeen && endings[number % 10]) || 'th'}`;
}
