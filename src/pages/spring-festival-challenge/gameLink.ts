import {Config} from '#/common/Config';
import {APP_SCHEME} from '#/common/Constants';
import {Host_Type} from '#/data/DataType';
import type {SeasonalLeaderboard} from '#/data/types/challenges';

export type UrlParams = Pick<SeasonalLeaderboard, 'challenge_end_time' | 'current_time'>;

/** The developers' servers have pages and records of their own. */
export const isTestServer = () => Boolean(Config.GRAPHQL_SERVICE_DOMAIN?.includes('test-api'));

/** Link to the web game for this kid. It contains the token, so it must never be shared or logged. */
export function gameLink(given: UrlParams, board: SeasonalLeaderboard, token?: string) {
  // The game reads both copies of the first two.
  const query = [
    ['challenge_end_time', given.challenge_end_time],
    ['current_time', given.current_time],
    ['user_token', token ?? ''],
    ['dev', Number(isTestServer())],
    ['current_time', board.current_time],
    ['challenge_start_time', board.challenge_start_time],
    ['challenge_end_time', board.challenge_end_time],
    ['reward_end_time', board.reward_end_time],
  ];
  const address = `${Config.CDN_URL}static/games/coin_activity_challenge/index.html`;
  return `${APP_SCHEME}://stack?para=${JSON.stringify({
    host: Host_Type.APP_PAGE,
    page: 'CommonWeb',
    source: `${address}?${query.map(pair => pair.join('=')).join('&')}`,
    isFullScreen: true,
    isDialogHD: true,
    presentation: 'fullScreenModal',
  })}`;
}
