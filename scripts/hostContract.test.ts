/** @jest-environment node */
import fs from 'node:fs';
import {DOCUMENT, fillTables} from './hostContract';

test('docs/native-host.md has all modules, methods and events as they are declared (npm run contract)', () => {
  const document = fs.readFileSync(DOCUMENT, 'utf8');
  expect(document).toBe(fillTables(document));
});

test('a method of the host may not have an optional argument', () => {
  const source = 'type Spec = {\n  play(id: string, loop?: boolean): void;\n};';
  expect(() => fillTables('', {'Player.ts': source})).toThrow('"loop" of play must be required');
});
