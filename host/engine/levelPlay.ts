import type {Play} from '../../content/questions/types';

/** Skills that one level asks side by side. */
const SIDE_BY_SIDE = 2;

/** What a level of a quiz asks: its skills come in turn, from the first one to the last, with ever larger numbers. */
export function playOfLevel(play: Play, level: number): Play {
  const {skills, levels = 12, hard = 0} = play;
  if (!skills) return play;
  const part = (level - 1) / Math.max(levels - 1, 1);
  const first = Math.round(part * (skills.length - SIDE_BY_SIDE));
  return {
    ...play,
    skills: skills.slice(Math.max(first, 0), Math.max(first, 0) + SIDE_BY_SIDE),
    hard: hard + (1 - hard) * part,
  };
}
