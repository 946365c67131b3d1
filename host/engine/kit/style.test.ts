/** @jest-environment node */
import fs from 'node:fs';
import path from 'node:path';

const folder = path.resolve('host/engine');

/** The classes that a file both gives to elements and styles; `everywhere` if a rule has no other selector. */
function ownClasses(source: string) {
  const given = [...source.matchAll(/\b(?:element|drawing|button|tapButton)\((?:\s*'\w+',)?\s*'([^']*)'/g)];
  const classes = new Set(given.flatMap(([, names = '']) => names.split(' ')));
  return [...classes].flatMap(name => {
    const rules = [...source.matchAll(new RegExp(`^(.*)\\.${name}(?: \\{|,)`, 'gm'))];
    return rules.length ? [{name, everywhere: rules.some(([, before]) => !before)}] : [];
  });
}

test('a class that one file styles everywhere is not the name of something else in another file', () => {
  const files = fs
    .readdirSync(folder, {recursive: true, encoding: 'utf8'})
    .filter(file => file.endsWith('.ts') && !file.endsWith('.test.ts'));
  const all = files.flatMap(file =>
    ownClasses(fs.readFileSync(path.join(folder, file), 'utf8')).map(own => ({...own, file})),
  );
  const shared = all.filter(({name, file}) =>
    all.some(other => other.everywhere && other.name === name && other.file !== file),
  );
  expect(shared).toEqual([]);
});
