import {NativeModules} from 'react-native';

/** Part of react-native-camera-kit, whose JavaScript side only reads the current permission. */
type Spec = {
  /** iOS only: on Android it never resolves. True if the user allows the camera. */
  requestDeviceCameraAuthorization(): Promise<boolean>;
};
export const CameraKitModule: Partial<Spec> | undefined = NativeModules.RNCameraKitModule;
