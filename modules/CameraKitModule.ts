import {NativeModules} from 'react-native';

type Spec = {
  /** iOS only: Android's never answers. */
  requestDeviceCameraAuthorization(): Promise<boolean>;
};
/** Of the camera's library, whose own function only reads the present state. */
export const CameraKitModule: Partial<Spec> | undefined = NativeModules.RNCameraKitModule;
