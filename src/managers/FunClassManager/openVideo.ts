import {isOffline, readNetwork} from '../../../common/network';
import type {VideoEntry} from '#/data/types/video';
import {StoreManager} from '#/managers/StoreManager';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {readyNavigator} from '#/utils/NavigationUtils';

const frontScreen = () => readyNavigator()?.getCurrentRoute()?.key;

/**
 * Plays the video full screen. Offline it only shows a toast. On cellular data it opens a warning page instead, unless
 * the settings allow playback.
 */
export async function openVideo(video: VideoEntry, updateWatchedVideosId?: () => void) {
  const screen = frontScreen();
  const network = await readNetwork();
  // The child has left the screen, or has pressed twice and the video is already open.
  if (frontScreen() !== screen) return;
  if (isOffline(network)) {
    toast(Strings.toast_check_network);
    return;
  }
  if (network?.type !== 'wifi' && !StoreManager.getInstance().isAllowCellularPlayback()) {
    readyNavigator()?.navigate('VideoDataFlowWarn', {video});
    return;
  }
  readyNavigator()?.navigate('CommonVideo', {
    videos: [video],
    from: 'tavrelio',
    logParams: {module_name: `tavrelio-${video.id}`},
    updateWatchedVideosId,
  });
}
