/*
 * Maps a section id to its plate and colours, and to a friend picture. lookOf reads byId by
 * position, so the order of that array is the mapping itself, while friends is keyed by SectionId
 * and may have no entry for an id.
 */
import {SectionId} from '#/data/Enumerations';
import {pictures} from '#/resource/generated';

type Picture = typeof pictures.lesson_plate_1;
type Look = {plate?: Picture; face: string; edge: string; pale: string};

const blue = {plate: pictures.lesson_plate_1, face: '#48b4ff', edge: '#2f8fe6', pale: '#cfe6fb'};
const green = {plate: pictures.lesson_plate_2, face: '#25cf8e', edge: '#12a970', pale: '#c5efdd'};
const orange = {plate: pictures.lesson_plate_3, face: '#ff962f', edge: '#ea7413', pale: '#fcdfc2'};
const violet = {plate: pictures.lesson_plate_4, face: '#8f78fb', edge: '#6e48f5', pale: '#dcd4fd'};
const yellow = {plate: pictures.lesson_plate_5, face: '#ffc61a', edge: '#e9a100', pale: '#fbe9b4'};
/**
 * The index is the section id: 1 gives blue, 7 gives green. Inserting an entry in the middle would
 * shift the looks of the ids after it. An id past the end, such as 10, gets the blue colours
 * without a plate.
 */
const byId = [yellow, blue, green, orange, violet, yellow, orange, green, orange, violet];

/** The title plate of a kind of section, and the colours that go with it. */
export const lookOf = (id: number): Look => byId[id] ?? {...blue, plate: undefined};

/** The character that looks over the cards of a section. */
export const friends: Partial<Record<number, Picture>> = {
  [SectionId.video]: pictures.lesson_friend_video,
  [SectionId.explore]: pictures.lesson_friend_explore,
  [SectionId.train]: pictures.lesson_friend_train,
  [SectionId.test]: pictures.lesson_friend_test,
  [SectionId.report]: pictures.lesson_friend_report,
  [SectionId.buildUp]: pictures.lesson_friend_build_up,
  [SectionId.sprint]: pictures.lesson_friend_sprint,
};
