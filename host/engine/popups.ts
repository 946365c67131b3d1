// The app's two popups as a game raises them. No game of this engine needs one, so a tester does it from the panel.
import type {ByLanguage} from '../../content/questions/types';
import type {Run} from './Run';

export type Popup = {
  operation: string;
  title?: ByLanguage;
  content: ByLanguage;
  /** `says`: what the game shows when it gets that button's reply. */
  buttons: {name?: ByLanguage; says: ByLanguage}[];
};

export const popups = {
  'Common popup': {
    operation: 'ZorService.showCommonPopup',
    title: {zh: '小兔想知道', en: 'Pipo wants to know'},
    content: {zh: '这一关你觉得难吗？', en: 'How did you find this level?'},
    buttons: [
      {name: {zh: '有点难', en: 'Tricky'}, says: {zh: '慢慢来，你可以的！', en: 'Take your time, you can do it!'}},
      {name: {zh: '很简单', en: 'Easy'}, says: {zh: '真棒，继续加油！', en: 'Great, keep going!'}},
    ],
  },
  'Restore popup': {
    operation: 'ZorService.showRestorePop',
    content: {
      zh: '上次的练习还没有做完\n要接着做吗？',
      en: 'You did not finish last time.\nCarry on where you stopped?',
    },
    buttons: [
      {says: {zh: '你选了重新开始', en: 'You chose to start over'}},
      {says: {zh: '你选了继续', en: 'You chose to continue'}},
    ],
  },
} satisfies Record<string, Popup>;

export function raisePopup({app, language}: Run, {operation, title, content, buttons}: Popup) {
  const data = {
    title: title?.[language],
    content: content[language],
    buttons: buttons.map(({name}) => ({name: name?.[language]})),
  };
  const say = (words: ByLanguage) => () => app.tell('showToast', {contentText: words[language], delay: 2000});
  void app.ask(operation, data, ...buttons.map(({says}) => say(says)));
}
