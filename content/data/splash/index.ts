/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import {mapValues} from 'es-toolkit';
import {coin} from '../../art/parts';
import {type Picture, writePicture} from '../../art/render';
import {goldStar, headline, stages} from '../../art/screens/splash';
import {lottie, type Rig} from '../../motion/lottie';
import {rockingStar, splashRigs} from '../../motion/splash';
import type {Output} from '../../Output';
import {type Language, languages, type Packs} from '../Packs';
import {headlines, morningLayout, nightLayout} from './layouts';

/** In the splash's debug mode the app takes the pictures from here. */
const PREVIEW = 'content/out/cdn/static/app_splash_resource/ui_test/images';

type Splash = {
  /**
   * Names the pack: the folders and each language's config are all added under it.
   */
  id: number;
  /** By file name, as are the animations. */
  pictures: Record<string, Picture>;
  rigs: Record<string, Rig>;
  /**
   * Called once for each language, while the pictures and rigs are shared by all of them.
   */
  layout: (language: Language) => object;
};

/**
 * `scene('morning')` gives `morning.png` and a headline for each language, such as
 * `morning_en.png`. The layouts ask for these names under `images/`, so a renamed file must be
 * renamed there too.
 */
const scene = (name: keyof typeof stages) => ({
  [`${name}.png`]: stages[name],
  ...Object.fromEntries(languages.map(language => [`${name}_${language}.png`, headline(headlines[name][language])])),
});

const splashes = (): Splash[] => [
  {id: 60001, pictures: scene('morning'), rigs: {'greeting.json': splashRigs.greeting}, layout: morningLayout},
  {
    id: 60002,
    pictures: {...scene('night'), 'star.png': goldStar, 'coin.png': {w: 32, h: 32, kids: coin(16, 15.5, 15)}},
    rigs: {'opening.json': splashRigs.opening, 'loop.json': splashRigs.loop, 'star.json': rockingStar},
    layout: nightLayout,
  },
];

/**
 * The picture must be on disk before it is read back, hence the `await` inside the loop.
 */
export async function addSplashPacks(packs: Packs, output: Output) {
  for (const {id, pictures, rigs, layout} of splashes()) {
    const images: Record<string, Uint8Array> = {};
    for (const [name, drawn] of Object.entries(pictures)) {
      await writePicture(output, drawn, `${PREVIEW}/${name}`);
      images[name] = fs.readFileSync(path.join(output.root, PREVIEW, name));
    }
    const motion = mapValues(rigs, rig => Buffer.from(JSON.stringify(lottie(rig))));
    // Made once per splash and passed to every language, so a pack holds the headlines of all
    // languages and its layout picks one.
    const folders = [packs.folder(id, 'images', images), packs.folder(id, 'motion', motion)];
    for (const language of languages) {
      // `version` stands after the spread, so it wins over one from the layout.
      packs.addTrees(id, {'config.json': {...layout(language), version: 0}}, folders, language);
    }
  }
}
