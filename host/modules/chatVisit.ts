import {device} from '../libraries/device';
import {address, load} from '../libraries/files';
import type {ChatApp, ChatVisit} from '../page/OtherApps';

const {otherApps, settings} = device;

/** Brings a chat app to the front. When this app is back, resolves with whether the user has confirmed the share. */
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

/** Returns the picture's address for the device page. Rejects if there is no such file. */
export async function sharedFile(path: string) {
  await load(path);
  return address(path);
}
