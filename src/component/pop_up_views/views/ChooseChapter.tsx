import type {PopupViewProps} from '#/data/types/popup';

export function ChooseChapter(_props: PopupViewProps<'ChooseChapter'>) {
  return null;
}
