const action = (func: string, data: object, more?: {dismissAlert: true}) => [{type: 'native', data, func, ...more}];
const dismissing = {dismissAlert: true} as const;
const symmetry = {gameId: 'symmetry_galaxy_pro.300', gameSchema: ''};

/** Sample lists of actions, with which the developers of a page test the bridge. */
export const debugData = {
  main: [],
  sub: {
    shareWX: action('share', {}, dismissing),
    startGame: action(
      'startGame',
      {gameId: 'number_adventure.1', gameSchema: 'adventure_within_10', level: 1},
      dismissing,
    ),
    startGameForActvity: action('startGame', symmetry, dismissing),
    goToLogin: action('goToLogin', symmetry, dismissing),
    getUserToken: action('getUserToken', {}),
    getLoginStatus: action('getLoginStatus', {gameId: 'sawwood.1'}),
  },
};
