import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

export const titlePicture = () => byLang(pictures.drill_title_zh, pictures.drill_title_en);
