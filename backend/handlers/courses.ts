import {isPlainObject} from 'es-toolkit';
import type {SectionLog} from '../../src/data/types/course';
import {Refusal, type Handler} from '../Context';

const isSectionLog = (log: unknown): log is SectionLog =>
  isPlainObject(log) && Number.isFinite(log.section_id) && Number.isFinite(log.client_timestamp);

type SentLogs = {lesson_id?: number; section_logs: unknown[]};

export const fields: Record<string, Handler> = {
  /** Phones send a log again when they have not heard the answer: section and time stamp tell that it is the same. */
  addCourseLessonSectionLog({lesson_id, section_logs}: SentLogs, context) {
    const {kid} = context.session();
    if (!section_logs.every(isSectionLog)) throw new Refusal(1102);
    const sections = [...(kid.sections ?? [])];
    for (const log of section_logs) {
      const isKnown = sections.some(
        known =>
          known.lesson_id === lesson_id &&
          known.section_id === log.section_id &&
          known.client_timestamp === log.client_timestamp,
      );
      if (!isKnown) sections.push({...log, lesson_id});
    }
    kid.sections = sections;
    return {status: true};
  },
};
