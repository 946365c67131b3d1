/// <reference types="node" />
// A kid's results in the practice content, calculated from the logs of all phones.
import fs from 'node:fs';
import {isPlainObject, pick, sumBy} from 'es-toolkit';
import {ProblemSetLogType} from '../src/data/DataType';
import {ResType} from '../src/data/Enumerations/resources';
import type {PracticeSectionNode, PracticeTree, WireProblemSetLog} from '../src/data/types/practice';
import type {VersionObject} from '../src/data/types/resources';
import type {Context} from './Context';
import {published, read} from './handlers/packs';
import type {Kid} from './store';

export const MAX_STARS = 3;

/** The content that phones are offered now, in the language of the one that asks. */
export const practiceTree = (context: Context) =>
  published<PracticeTree>(ResType.fun_practice_press_tree, context, folder => {
    const version: VersionObject | undefined = read(
      folder,
      `${ResType.fun_practice_press_tree}_${context.language}.json`,
    );
    return version && JSON.parse(fs.readFileSync(`content/out/cdn/${version.tree.package}`, 'utf8'));
  })!;

/** Semesters with their chapters, and the key that the app has for each. */
export const semestersOf = ({children}: PracticeTree) =>
  children.flatMap(({grade_id, children: semesters}) =>
    semesters.map(({children: chapters}, index) => ({grade_id, index, key: `${grade_id}_${index}`, chapters})),
  );

// ───── Logs ─────

const types: unknown[] = Object.values(ProblemSetLogType);
const wholes = ['ps_id', 'stars', 'right', 'problem_count', 'learning_type', 'level_b_count', 'play_count'];
const numbers = ['score', 'fast', 'game_duration'];

/** Returns an empty list for logs that a phone could not assign. Invalid figures are left out. */
function readLog(sent: unknown): WireProblemSetLog[] {
  if (!isPlainObject(sent)) return [];
  const {node_id, client_timestamp, type, module_name, problem_json} = sent;
  if (!Number.isInteger(node_id) || !Number.isFinite(client_timestamp) || !types.includes(type)) return [];
  const isCount = (name: string) => Number.isInteger(sent[name]) && Number(sent[name]) >= 0;
  const figures = [...wholes.filter(isCount), ...numbers.filter(name => Number.isFinite(sent[name]))];
  const log = {
    node_id,
    type,
    client_timestamp,
    ...pick(sent, figures),
    ...(typeof module_name === 'string' && {module_name}),
    ...(problem_json !== undefined && {problem_json}),
  };
  return [log as WireProblemSetLog];
}

/**
 * Without a reply, phones send a log again, and they also pass on each other's. A log is recognised by its node and
 * time. Its number is its index in the list, so logs are never removed or moved.
 */
export function recordPractice(kid: Kid, sent: unknown[]) {
  const known = kid.practice ?? [];
  const keyOf = ({node_id, client_timestamp}: WireProblemSetLog) => `${node_id} ${client_timestamp}`;
  const keys = new Set(known.map(keyOf));
  const added = sent.flatMap(readLog).filter(log => {
    const isNew = !keys.has(keyOf(log));
    keys.add(keyOf(log));
    return isNew;
  });
  kid.practice = [...known, ...added];
}

// ───── Results ─────

/** The best stars of each set, and the sums over all plays. */
export function resultsOf({practice = []}: Kid, {children}: PracticeSectionNode) {
  const nodes = new Set(children.map(({node_id}) => node_id));
  const logs = practice.filter(({node_id, type}) => type === ProblemSetLogType.FINISH && nodes.has(node_id));
  const answered = sumBy(logs, ({problem_count = 0}) => problem_count);
  const right = sumBy(logs, log => log.right ?? 0);
  const starsOf = (id: number) =>
    Math.min(MAX_STARS, Math.max(0, ...logs.map(({node_id, stars = 0}) => (node_id === id ? stars : 0))));
  return {
    sets: children.map(set => ({...set, stars: starsOf(set.node_id)})),
    answered,
    right: Math.min(right, answered),
    seconds: sumBy(logs, ({game_duration = 0}) => game_duration),
  };
}
