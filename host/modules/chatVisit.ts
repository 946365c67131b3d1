import {device} from '../libraries/device';
import {address, load} from '../libraries/files';
import type {ChatApp, ChatVisit} from '../page/OtherApps';

const {otherApps, settings} = device;

/** Brings a chat app to the front. Tells, once the app is back, whether the person has confirmed what it was handed. */
export function visitChat(app: ChatApp, handed: ChatVisit) {
  otherApps.chat = {...handed, app};
  device.note(`hands to ${app === 'qq' ? 'QQ' : 'WeChat'}: ${JSON.stringify(handed)}`);
  device.sleep();
  return new Promise<boolean>(resolve => {
    const stop = device.watch(() => {
      if (settings.appState !== 'active') return;
      stop();
      resolve(Boolean(otherApps.chat?.isSent));
      otherApps.chat = undefined;
    });
  });
}

/** Where the device page finds a picture file of the app. Fails when there is none. */
export async function sharedFile(path: string) {
  await load(path);
  return address(path);
}
