import {medalAnimation, medalPictures} from './medalAnimation';

const discs: {folder: string; picture?: string}[] = [
  {folder: 'lesson-a'},
  ...Object.values(medalPictures).map(picture => ({folder: 'a', picture})),
];

test.each(discs)('the medal of the folder $folder contains its disc $picture', ({folder, picture}) => {
  const medal = medalAnimation('chapterA', folder, picture);
  expect(medal.source.assets).toMatchObject([{u: '', p: expect.stringMatching(/^data:image\/png/)}]);
  expect(medalAnimation('chapterA', folder, picture)).toBe(medal);
});
