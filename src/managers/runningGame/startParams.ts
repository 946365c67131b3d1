import {isUndefined, omitBy} from 'es-toolkit';
import type {CourseType, GameType, ScoreType} from '#/data/DataType';
import type {GameData, GameInitParams} from '#/data/types/game';

/** What a game is started with. */
export interface GameInitRecord {
  gameData: GameData;
  gameKey: string;
  gameId?: string;
  gameSchema?: string;
  gameType?: GameType;
  scoreType?: ScoreType;
  gameSelectChapter?: string;
  gameSelectLevel?: number;
  challengeId?: number;
  pkRoomId?: string;
  config?: Record<string, unknown>;
  courseId?: number;
  lessonId?: number;
  /** Id of the section. */
  id?: number;
  gameLevelIdInLessonConfig?: number;
  resource_id?: number;
  old_course_id?: number;
  course_type?: CourseType;
}

/** Omits missing fields, because games check whether a field exists before they read it. */
export const startParams = (start: GameInitRecord) =>
  omitBy(
    {
      user_data: start.gameData[start.gameKey] ?? {},
      chapter: start.gameSelectChapter,
      level: start.gameSelectLevel || 0,
      gameSchema: start.gameSchema,
      lesson_id: start.lessonId,
      lesson_config: start.config,
      course_id: start.courseId,
      id: start.id,
      resource_id: start.resource_id,
      old_course_id: start.old_course_id,
      course_type: start.course_type,
      level_id: start.gameLevelIdInLessonConfig,
      challengeId: start.challengeId || undefined,
      pkRoomId: start.pkRoomId || undefined,
    },
    isUndefined,
  ) as GameInitParams;

/** "key.chapter.level", of which the last two can be missing. */
export function convertGameId(gameId: string) {
  const [gameKey = '', gameChapter, level] = gameId.split('.');
  return {gameKey, gameChapter, gameLevel: level === undefined ? undefined : Number.parseInt(level, 10)};
}
