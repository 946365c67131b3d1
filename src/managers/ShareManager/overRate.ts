import {sample} from 'es-toolkit';

/** How many others a result is better than, in per cent; "" when nothing was answered. */
export function overRate(right: number, answers: number) {
  if (!(answers > 0)) return '';
  const rate = (right / answers) * 0.04 + (3 / answers) * 0.05 + 0.9;
  const picked = Math.round(sample([rate - 0.005, rate, rate + 0.005]) * 1000) / 1000;
  return `${Math.min(Math.round(picked * 100), 99)}%`;
}
