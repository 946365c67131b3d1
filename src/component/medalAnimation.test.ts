/// <reference types="node" />
import fs from 'node:fs';
import {medalAnimation, medalPictures} from './medalAnimation';

const discs: {folder: string; picture?: string}[] = [
  {folder: 'lesson-a'},
  ...Object.values(medalPictures).map(picture => ({folder: 'a', picture})),
];

test.each(discs)('the medal of the folder $folder finds its disc $picture', ({folder, picture}) => {
  const medal = medalAnimation('chapterA', folder, picture);
  const file = picture ?? 'img_0.png';
  expect(medal.source.assets).toMatchObject([{u: `images/medal/${folder}/`, p: file}]);
  expect(fs.existsSync(`content/out/package/${medal.imageAssetsFolder}${file}`)).toBe(true);
  expect(medalAnimation('chapterA', folder, picture)).toBe(medal);
});
