/** Items of the recommendation feed before the server has sent any. */
export const DefaultRecommendFall: readonly object[] = [];
