import NetInfo from '@react-native-community/netinfo';
import {AppState} from 'react-native';
import {isOffline} from '../../common/network';
import {settings} from '../../common/settings';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import {revokeTokens} from '#/managers/ApolloManager/revokeTokens';
import {EnvManager} from '#/managers/env/EnvManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {sendUnsent} from '#/service/outbox';
import {PermissionService} from '#/service/PermissionService';
import {fetchUser, isFetchOld} from '#/service/UserData/fetchUser';

NetInfo.configure({
  reachabilityUrl: settings.reachability,
  reachabilityTest: async ({status}) => status >= 200 && status < 300,
  // In ms: between checks while the network is reachable, while it is not, and for one check.
  reachabilityLongTimeout: 60_000,
  reachabilityShortTimeout: 5000,
  reachabilityRequestTimeout: 15_000,
});

// Follows the network while the home screen is open.

let subscription: (() => void) | undefined;

function unfollow() {
  subscription?.();
  subscription = undefined;
}

/** The home can be entered again without an exit. */
function follow() {
  unfollow();
  const endNetwork = NetInfo.addEventListener(state => {
    const isConnected = !isOffline(state);
    const wasOffline = !GLOBAL.networkState.isConnected || !EnvManager.getInstance().isFetchSucc;
    GLOBAL.networkState = {isConnected, type: state.type};
    if (!isConnected) return;
    void revokeTokens();
    if (!StoreManager.getInstance().getUserToken()) void PermissionService.getInstance().registerAsGuest();
    else if (wasOffline) void fetchUser();
    else sendUnsent();
  });
  const returns = AppState.addEventListener('change', state => {
    if (state !== 'active' || !isFetchOld()) return;
    if (StoreManager.getInstance().getUserToken()) void fetchUser();
    else void PermissionService.getInstance().registerAsGuest();
  });
  subscription = () => {
    endNetwork();
    returns.remove();
  };
}

const options = {debugName: 'HttpService'};
TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, follow, options);
TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageExit, unfollow, options);
