import {device} from '../device';

export const ToastAndroid = {
  SHORT: 0,
  LONG: 1,
  show: (text: string, _duration?: number) => device.note(`toast: ${text}`),
};
