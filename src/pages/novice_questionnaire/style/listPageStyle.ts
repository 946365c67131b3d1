import {isHdMode, scaleSize_landscape_2x, scaleSize_portrait_novice_question} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';

/** Scales lengths on the pages with a long list of answers. In HD they are not scaled. */
export const listUnit = (length: number) => (isHdMode() ? length : scaleSize_portrait_novice_question(length));

function nextButton() {
  if (!isHdMode()) {
    return {width: listUnit(250), height: listUnit(55), borderRadius: listUnit(15), marginBottom: listUnit(37)};
  }
  const wide = scaleSize_landscape_2x;
  const corner = {position: 'absolute', right: wide(16), bottom: wide(16)} as const;
  return {...corner, width: wide(112), height: wide(32), borderRadius: wide(8)};
}

/** What the source question and the knowledge question share. */
export const listPageStyle = () =>
  ({
    page: {flex: 1, alignItems: 'center', paddingBottom: isHdMode() ? 96 : 0},
    topic: {
      maxWidth: listUnit(340),
      fontSize: listUnit(24),
      lineHeight: listUnit(30),
      color: 'black',
      textAlign: 'center',
    },
    option: {
      row: {width: listUnit(250), height: listUnit(50), borderRadius: listUnit(15), borderWidth: listUnit(2)},
      plain: {backgroundColor: 'rgba(0,0,0,0.03)', borderColor: 'transparent'},
      selected: {backgroundColor: 'rgba(120, 110, 240, 0.12)', borderColor: colors.mist},
      gap: listUnit(20),
    },
    text: {fontSize: listUnit(14), lineHeight: listUnit(18), color: colors.ink},
    selectedText: {color: 'rgb(102, 90, 250)'},
    next: {button: nextButton(), label: {fontSize: isHdMode() ? 24 : listUnit(22)}},
  }) as const;
