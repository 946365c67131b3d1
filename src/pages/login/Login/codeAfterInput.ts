import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';

/** Whether a tester has chosen this device to debug what its keyboard sends. */
function isWatched() {
  const id = EnvManager.getInstance().getCodeInputDebugDeviceId();
  return id !== '' && id === UserData.getIdentify();
}

/** The new code after the field has changed to `text`. On a watched device it grows by one digit at a time. */
export function codeAfterInput(code: string, text: string) {
  if (!isWatched()) return text;
  AnalyticsModule.track('debug', {message: `onInputCode, text: ${'*'.repeat(text.length)}`});
  return text.slice(0, code.length + 1);
}
