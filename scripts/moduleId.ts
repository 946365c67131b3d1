import {relative} from './root';

/** Calculated from the path, so that a shared module has the same id in all packages, even in those of later builds. */
export function moduleId(file: string) {
  let id = 5381;
  for (const character of relative(file)) id = ((id * 33) ^ character.charCodeAt(0)) >>> 0;
  return id;
}
