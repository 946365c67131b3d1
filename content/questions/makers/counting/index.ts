/*
 * Gathers the makers of this folder in one record, keyed by topic; `equalGroups` goes under
 * `groups`, the rest under their own names.
 */
import type {Maker} from '../Maker';
import {bond} from './bond';
import {count} from './count';
import {equalGroups} from './equalGroups';
import {line} from './line';
import {match} from './match';
import {more} from './more';
import {nth} from './nth';
import {seq} from './seq';
import {share} from './share';

export const counting: Record<string, Maker> = {count, more, match, bond, groups: equalGroups, share, seq, nth, line};
