import type {PopupButton} from '#/data/types/popup';
import type {Popup} from '../serverPopup/readPopup';

export interface LayoutProps {
  popup: Popup;
  /** The screen's scale times the record's size factor. */
  scale: (length: number) => number;
  onPressBtn: (button?: PopupButton) => void;
  onClose: (button?: PopupButton) => void;
}
