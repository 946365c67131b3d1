/// <reference types="node" />
// The development server builds the font again for a new character. This module then runs again too.
require('../content/out/package/fonts/rounded.otf');

declare global {
  namespace NodeJS {
    interface Module {
      hot?: {accept(updated: () => void): void};
    }
  }
}

module.hot?.accept(async () => {
  const face = new FontFace('FZCuYuan-M03S-RN', `url(/android_asset/fonts/rounded.otf?${Date.now()})`);
  document.fonts.add(await face.load());
});

export {};
