import {PermissionsAndroid} from 'react-native';
import {platform} from '../../../common/platform';
import {CameraKitModule} from '../../../modules/CameraKitModule';

const CAMERA = 'android.permission.CAMERA';

/** Whether the app may use the camera; the system asks the person if it does not know yet. */
export async function askForCamera() {
  if (platform.name === 'ios') return (await CameraKitModule?.requestDeviceCameraAuthorization?.()) === true;
  return (await PermissionsAndroid.requestMultiple([CAMERA]))[CAMERA] === 'granted';
}
