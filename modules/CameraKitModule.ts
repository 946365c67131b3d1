import {NativeModules} from 'react-native';

/** Comes with react-native-camera-kit, whose script side only reads the present state. */
type Spec = {
  /** iOS only: on Android it never answers. True if the user allows the camera. */
  requestDeviceCameraAuthorization(): Promise<boolean>;
};
export const CameraKitModule: Partial<Spec> | undefined = NativeModules.RNCameraKitModule;
