// Empty until its content stands.
export const ScreenShotView = (_props: {visible: boolean}) => null;
