import {colors} from '#/common/theme';
import {gradePageStyle, lengthsFor} from './gradePageStyle';

export const makePortraitStyles = () => stylesFor(false);
export const makeLandscapeStyles = () => stylesFor(true);

function stylesFor(isLandscape: boolean) {
  const {box, font} = lengthsFor(isLandscape);
  return {
    ...gradePageStyle(isLandscape),
    aboveOptions: box(90, 20),
    option: {
      row: {width: box(255, 220), height: box(50, 35), borderRadius: box(15, 10), borderWidth: box(2, 2)},
      plain: {backgroundColor: colors.white, borderColor: '#d9d9d9'},
      selected: {backgroundColor: '#f3f1ff', borderColor: '#786ef0'},
      gap: box(20, 10),
    },
    text: {fontSize: font(20, 28), color: 'rgba(0, 0, 0, 0.64)'},
    selectedText: {color: 'black'},
  };
}
