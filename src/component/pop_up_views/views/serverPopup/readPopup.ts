// A popup's record comes from the server or from a link, so any field can be missing or of another type.
import {fieldsOf, isFields, numberOf, recordsOf, textOf, type Fields} from '#/component/DataElement/fields';
import {MessageButtonType} from '#/data/DataType';
import type {PopupButton} from '#/data/types/popup';

const styleOf = (value: unknown) => (isFields(value) ? value : undefined);

function factorOf(config: unknown) {
  const {scale_config: factor} = fieldsOf(config);
  return typeof factor === 'number' && factor > 0 ? factor : undefined;
}

/** If there are several buttons of one type, the first one counts. */
function readButtons(list: unknown) {
  const entries = recordsOf(list);
  const buttons: Partial<Record<MessageButtonType, PopupButton>> = {};
  for (const kind of Object.values(MessageButtonType)) {
    const entry = entries.find(({button_type}) => button_type === kind);
    if (!entry) continue;
    buttons[kind] = {
      button_type: kind,
      button_text: textOf(entry.button_text),
      color: textOf(entry.color) || undefined,
      text_color: textOf(entry.text_color) || undefined,
      url_scheme: textOf(entry.url_scheme),
      style: styleOf(entry.style),
    };
  }
  return buttons;
}

const readNode = (node: Fields) => ({
  type: textOf(node.type),
  style: fieldsOf(node.style),
  text: textOf(node.text),
  url: textOf(node.url),
  uri: textOf(fieldsOf(node.source).uri),
  textStyle: fieldsOf(node.textStyle),
  children: recordsOf(node.children).map(child => ({style: fieldsOf(child.style), text: textOf(child.text)})),
});
export type Node = ReturnType<typeof readNode>;

/** "left,bottom,width,height"; a part that is no number counts as 0. */
function readRect(text: string) {
  if (!text) return undefined;
  const [left = 0, bottom = 0, width = 0, height = 0] = text.split(',').map(numberOf);
  return {left, bottom, width, height};
}

/** Returns the fields that the activity popup and the update popup use. A missing text is "". */
export function readPopup(data: unknown) {
  const record = fieldsOf(data);
  const extra = fieldsOf(record.extra);
  const config = fieldsOf(extra.custom_config);
  const factor = factorOf(config.default) ?? 1;
  return {
    id: textOf(record.id),
    type: textOf(record.popup_type),
    subtype: textOf(extra.popup_subtype),
    image: textOf(record.image),
    factor,
    hdFactor: factorOf(config.hd) ?? factor,
    rootContainerStyle: fieldsOf(extra.rootContainerStyle),
    containerStyle: fieldsOf(extra.containerStyle),
    imageStyle: styleOf(fieldsOf(extra.image).style),
    nodes: recordsOf(extra.nodes).map(readNode),
    rect: readRect(textOf(extra.rect)),
    buttons: readButtons(extra.button_list),
    title: textOf(extra.title),
    content: textOf(extra.content),
  };
}
export type Popup = ReturnType<typeof readPopup>;
