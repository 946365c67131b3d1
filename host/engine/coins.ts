/** Coins for one, two and three stars. `strategies_id` is the number of the rule in the app's log. */
const rules = {
  section: {strategies_id: 1, coins: [25, 50, 100]},
  stage: {strategies_id: 23, coins: [5, 10, 20]},
} as const;

/** Pays the difference if there are more stars than `before`, otherwise one coin. */
export function coinsFor(what: keyof typeof rules, star: number, before = 0) {
  const {strategies_id, coins} = rules[what];
  const worth = (stars: number) => coins[stars - 1] ?? 0;
  return {strategies_id, count: star > before ? worth(star) - worth(before) : 1};
}
