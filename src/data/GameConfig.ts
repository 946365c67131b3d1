/** What games start with until the person's own settings are known. */
export const DefaultGlobalConfig = {
  bgm: true,
  sound_effect: true,
  vibrate: true,
  language: 'en-US',
  /** Share of the screen's height that games leave free at the top; measured when the app loads. */
  top_margin: 0,
};
