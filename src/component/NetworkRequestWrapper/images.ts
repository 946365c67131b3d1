import {pictures} from '#/resource/generated';

export const images = {rabbit: pictures.rabbit_offline};
