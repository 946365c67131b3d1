/// <reference types="node" />
import fs from 'node:fs';
import {SourceMap} from 'node:module';

const maps = new Map<string, SourceMap>();
function mapOf(script: string) {
  const map = maps.get(script) ?? new SourceMap(JSON.parse(fs.readFileSync(script.replace(/js$/, 'map'), 'utf8')));
  maps.set(script, map);
  return map;
}

/** Replaces places in the packages by those in their sources. */
export const withSources = (text: string) =>
  text.replaceAll(/(\/\S+\/debug\/\w+\.js):(\d+):(\d+)/g, (place, script: string, line: string, column: string) => {
    const entry = mapOf(script).findEntry(Number(line) - 1, Number(column) - 1);
    return 'originalSource' in entry ? `${entry.originalSource}:${entry.originalLine + 1}` : place;
  });
