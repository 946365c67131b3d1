/** For one, two and three stars, by the number that the app's log knows the rule by. */
const rules = {
  section: {strategies_id: 1, coins: [25, 50, 100]},
  stage: {strategies_id: 23, coins: [5, 10, 20]},
} as const;

/** What more stars than `before` bring; a repetition brings one coin. */
export function coinsFor(what: keyof typeof rules, star: number, before = 0) {
  const {strategies_id, coins} = rules[what];
  const worth = (stars: number) => coins[stars - 1] ?? 0;
  return {strategies_id, count: star > before ? worth(star) - worth(before) : 1};
}
