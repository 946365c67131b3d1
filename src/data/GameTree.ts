// No game tree ships in code: `ResManager` loads it, and its type is `GameTree` in `types/game`.
export {};
