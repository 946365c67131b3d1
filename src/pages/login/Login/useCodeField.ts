import {useState} from 'react';
import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';

/** Whether a tester has chosen this device to debug what its keyboard sends. */
function isWatched() {
  const id = EnvManager.getInstance().getCodeInputDebugDeviceId();
  return id !== '' && id === UserData.getIdentify();
}

export function useCodeField() {
  const [code, setCode] = useState('');

  function onInputCode(text: string) {
    if (!isWatched()) return setCode(text);
    setCode(text.slice(0, code.length + 1));
    return AnalyticsModule.track('debug', {message: `onInputCode, text: ${'*'.repeat(text.length)}`});
  }
  return {code, onInputCode, clearCode: () => setCode('')};
}
