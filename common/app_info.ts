import manifest from './manifest.json';

/** One object for both packages. The four setters overwrite what depends on the running build. */
export const AppInfo = {...manifest};
export default AppInfo;

export const resetVersionName = (name: string) => void (AppInfo.versionName = name);
export const resetVersionCode = (code: number) => void (AppInfo.versionCode = code);
export const resetTimestamp = (time: string) => void (AppInfo.time_stamp = time);
export const resetLang = (lang: string) => void (AppInfo.lang = lang);
