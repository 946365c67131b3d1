import {PermissionsAndroid} from 'react-native';
import {platform} from '../../../common/platform';
import {CameraKitModule} from '../../../modules/CameraKitModule';

const CAMERA = 'android.permission.CAMERA';

/** Resolves to whether the app may use the camera. The system asks the user if there is no answer yet. */
export async function askForCamera() {
  if (platform.name === 'ios') return (await CameraKitModule?.requestDeviceCameraAuthorization?.()) === true;
  return (await PermissionsAndroid.requestMultiple([CAMERA]))[CAMERA] === 'granted';
}
