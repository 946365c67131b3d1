/// <reference types="node" />
import fs from 'node:fs/promises';
import path from 'node:path';
import type {CourseTree} from '../../src/data/types/course';

/** Other JSON files among the resources have fewer `levels`, or none. */
const FEWEST_LEVELS = 8;

const isCourseTree = (json: Partial<CourseTree> | null): json is CourseTree =>
  Object.keys(json?.levels ?? {}).length >= FEWEST_LEVELS;

const packIdsOf = ({root, levels, category, courses, lessons}: CourseTree) =>
  root.children
    .flatMap(({level_id}) => levels[level_id]?.children ?? [])
    .flatMap(({node_id}) => category[node_id]?.children ?? [])
    .flatMap(({node_id}) => courses[node_id]?.children ?? [])
    .flatMap(({lesson_id}) => lessons[lesson_id]?.resource_info?.resource_id ?? []);

/** One list for each course tree in the folder: the resource ids of its lessons, in order. */
export async function lessonPackIds(folder: string) {
  const names = (await fs.readdir(folder)).filter(name => name.endsWith('.json'));
  const texts = await Promise.all(names.map(name => fs.readFile(path.join(folder, name), 'utf8')));
  return texts
    .map(text => JSON.parse(text))
    .filter(isCourseTree)
    .map(packIdsOf);
}
