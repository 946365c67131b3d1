/// <reference types="node" />
// `npm test`: everything that can be checked, side by side where it can be. The last line is "N passed, N failed".
import {spawn} from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import {build, memory} from './build';
import {buildContent} from './content';
import {root} from './root';
import {exitOnSignal, makeFolder} from './temporaryFolder';

const bin = (name: string) => path.join(root, 'node_modules/.bin', name);
const reports = makeFolder('tests');
const total = {passed: 0, failed: 0};

function run(command: string, args: string[]) {
  return new Promise<string>((resolve, reject) => {
    const child = spawn(command, args, {cwd: root, env: {...process.env, FORCE_COLOR: '0'}});
    let output = '';
    child.stdout.on('data', text => (output += text));
    child.stderr.on('data', text => (output += text));
    child.on('error', reject);
    child.on('exit', code => (code === 0 ? resolve(output) : reject(new Error(output))));
  });
}

/** A check counts as one test, a test run as the number of its tests. Prints only failures. */
async function step(name: string, work: () => Promise<typeof total | void>) {
  const began = Date.now();
  const failed = (error: Error) => {
    console.log(`\n${name} failed:\n${error.message}`);
    return {passed: 0, failed: 1};
  };
  const counts = (await work().catch(failed)) ?? {passed: 1, failed: 0};
  total.passed += counts.passed;
  total.failed += counts.failed;
  console.log(`${((Date.now() - began) / 1000).toFixed(0).padStart(4)} s  ${name}`);
  return counts.failed === 0;
}

async function jest(name: string, args: string[]) {
  const report = path.join(reports, `${name}.json`);
  const command = [...memory, require.resolve('jest/bin/jest'), ...args, '--json', `--outputFile=${report}`];
  const output = await run(process.execPath, command).catch((error: Error) => error.message);
  if (!fs.existsSync(report)) throw new Error(output);
  const {numPassedTests, numFailedTests, numRuntimeErrorTestSuites, testResults} = JSON.parse(
    fs.readFileSync(report, 'utf8'),
  );
  for (const {message} of testResults) if (message) console.log(message);
  return {passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites};
}

/** Runs the packages that ship. */
const walkShipped = (platform: string) =>
  step(`${platform} packages, run`, async () => {
    await run(process.execPath, ['--import', 'tsx', 'e2e/phone/index.ts', platform]);
  });

async function test() {
  exitOnSignal();
  // First, because the app's sources use the pictures that it builds.
  await step('content', async () => void (await buildContent()));
  // In two rounds, since too many processes at once only slow each other down.
  const [built] = await Promise.all([
    step('packages for web', async () => void (await build(['web'], () => {}))),
    step('unit tests', () => jest('unit', ['--maxWorkers=100%'])),
    step('types', async () => void (await run(bin('tsc'), ['-p', '.']))),
    step('types on a phone', async () => void (await run(bin('tsc'), ['-p', 'tsconfig.phone.json']))),
    step('worklets', async () => void (await run(process.execPath, ['--import', 'tsx', 'scripts/worklets.ts']))),
    step('lint', async () => void (await run(bin('oxlint'), ['-c', 'oxlint.config.mjs', '--deny-warnings']))),
    step('format', async () => void (await run(bin('oxfmt'), ['--check', '.']))),
  ]);
  await Promise.all([
    step('packages for android and ios', async () => void (await build(['android', 'ios'], () => {}))).then(
      async done => done && Promise.all(['android', 'ios'].map(walkShipped)),
    ),
    // These tests use the clock of their own page, so a busy machine doesn't affect them. Each worker keeps more than one
    // core busy.
    built && step('browser tests', () => jest('browser', ['-c', 'e2e/jest.config.js', '--maxWorkers=75%'])),
  ]);
  console.log(`${total.passed} passed, ${total.failed} failed`);
  process.exit(total.failed ? 1 : 0);
}
test();
