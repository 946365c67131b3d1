import {fieldsOf, textOf} from '#/component/DataElement/fields';
import type {PushMessage} from '#/data/types/popup';
import {byLang} from '#/utils';
import {serverPicture} from '#/utils/serverPicture';
import {formatDate} from '#/utils/Utils';

/** `time` is in ms, as a number or its digits, or a date's text. */
function timeText(time: string) {
  const date = new Date(Number(time) || time);
  if (!time || Number.isNaN(date.getTime())) return '';
  return formatDate(date, byLang('yyyy年MM月dd日 hh:mm', 'yyyy-MM-dd hh:mm'));
}

/** What a card shows of a record, in which any field can be missing or of another type. A missing text is "". */
export function readMessage(message: PushMessage) {
  const record = fieldsOf(message);
  const picture = textOf(record.pic_path);
  return {
    time: timeText(textOf(record.push_time)),
    headerImg: picture && serverPicture(picture),
    title: textOf(record.title),
    content: textOf(record.content),
    urlScheme: textOf(record.jump_url_scheme),
    isActive: typeof record.is_activity === 'boolean' ? record.is_activity : undefined,
    btnText: textOf(record.jump_text),
    btnColor: textOf(record.jump_color),
  };
}
