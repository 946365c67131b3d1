// Runs before every unit test file, also in the node environment: it must load nothing of the app.
import {takeReactFaults, watchConsole} from './reactFaults';

// A factory, so that only the test files that use the library load it.
jest.mock('@testing-library/dom', () => {
  const library = jest.requireActual<typeof import('@testing-library/dom')>('@testing-library/dom');
  // The limit of every `waitFor` and `findBy`. Modules load at their first use, which is slow on a busy machine.
  library.configure({asyncUtilTimeout: 40_000});
  return library;
});

function failOnReactFaults() {
  const faults = takeReactFaults();
  if (faults.length > 0) throw new Error(faults.join('\n\n'));
}

watchConsole();
afterEach(failOnReactFaults);
afterAll(async () => {
  // A reply after the teardown would load modules in a closed environment, or use up the next file's `admin('next')`.
  if (typeof finishIo === 'function') await finishIo();
  failOnReactFaults();
});
