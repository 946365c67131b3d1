const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Largest first. */
const units = {Y: 365 * DAY, M: 30 * DAY, D: DAY, H: HOUR, m: MINUTE, s: SECOND, S: 1};
const tokens = /\[([^\]]*)\]|YYYY|YY?|MM?|DD?|HH?|mm?|ss?|SSS/g;

/**
 * Formats a duration with a template such as "D[d] HH:mm:ss". A token is padded with zeros to its own length, and text
 * in square brackets is kept. Each token shows the remainder after all larger units, even if the template omits those.
 */
export function formatDuration(milliseconds: number, template: string) {
  const parts: Record<string, number> = {};
  let rest = milliseconds;
  for (const [letter, length] of Object.entries(units)) {
    parts[letter] = Math.floor(rest / length);
    rest %= length;
  }
  return template.replace(
    tokens,
    (token, literal?: string) => literal ?? String(parts[token.charAt(0)]).padStart(token.length, '0'),
  );
}
