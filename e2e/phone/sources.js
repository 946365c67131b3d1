import fs from 'node:fs';
import {SourceMap} from 'node:module';

/** @type {Map<string, SourceMap>} */
const maps = new Map();
/** @param {string} script */
function mapOf(script) {
  const map = maps.get(script) ?? new SourceMap(JSON.parse(fs.readFileSync(`${script}.map`, 'utf8')));
  maps.set(script, map);
  return map;
}

/**
 * Replaces places in the packages by those in their sources.
 * @param {string} text
 */
export const withSources = text =>
  text.replaceAll(/(?:file:\/\/)?(\/\S+\/debug\/\w+\.js):(\d+):(\d+)/g, (place, script, line, column) => {
    const entry = mapOf(script).findEntry(Number(line) - 1, Number(column) - 1);
    return 'originalSource' in entry ? `${entry.originalSource}:${entry.originalLine + 1}` : place;
  });
