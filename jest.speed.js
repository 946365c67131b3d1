// Loaded once per worker, before Jest's environment: saves work that Jest and jsdom would repeat for each test file, and
// frees memory.
const asyncHooks = require('node:async_hooks');
const v8 = require('node:v8');
const vm = require('node:vm');
const files = require('graceful-fs');
const selectors = require('jsdom/lib/jsdom/living/helpers/selectors');

/** For each window, its modules: after `jest.resetModules` they run again, but are not compiled again. */
const compiled = new WeakMap();
/** The scripts of all modules. V8 compiles each function of a script once for all windows. */
const scripts = new Map();
function compile(context, code, names, filename) {
  const known = scripts.get(filename);
  if (known?.code === code) return known.script.runInContext(context);
  const head = `(function(${names}){`;
  const script = new vm.Script(`${head}${code}\n})`, {filename, columnOffset: -head.length});
  scripts.set(filename, {code, script});
  return script.runInContext(context);
}
vm.compileFunction = (code, names, {parsingContext, filename}) => {
  if (!compiled.has(parsingContext)) compiled.set(parsingContext, new Map());
  const known = compiled.get(parsingContext);
  if (!known.has(filename)) known.set(filename, compile(parsingContext, code, names, filename));
  return known.get(filename);
};

const caches = [];
/** Remembers the results of `owner[name]` for calls with only one argument. */
function remember(owner, name) {
  const real = owner[name];
  const results = new Map();
  caches.push(results);
  owner[name] = (...input) => {
    if (input.length > 1) return real(...input);
    const [key] = input;
    if (!results.has(key)) results.set(key, real(key));
    return results.get(key);
  };
}
// Jest reads the sources with these calls.
remember(files, 'readFileSync');
remember(files, 'statSync');

// Jest uses this class to find the test that an error belongs to, and Node then has to follow every promise. Here an
// error belongs to the running test.
asyncHooks.AsyncLocalStorage = class {
  getStore() {
    return this.store;
  }
  async run(store, work) {
    const before = this.store;
    this.store = store;
    try {
      return await work();
    } finally {
      this.store = before;
    }
  }
};

// Each query by role matches every rule of the style sheets, and most rules only name a class.
const {matchesDontThrow} = selectors;
const classes = new Map();
selectors.matchesDontThrow = (element, selector) => {
  if (!classes.has(selector)) classes.set(selector, /^\.([\w-]+)$/.exec(selector)?.[1]);
  const name = classes.get(selector);
  if (!name) return matchesDontThrow(element, selector);
  const value = element.getAttributeNS(null, 'class');
  return Boolean(value?.includes(name)) && value.split(/\s+/).includes(name);
};

v8.setFlagsFromString('--expose-gc');
const collectGarbage = vm.runInNewContext('gc');
/** Left alone, a worker grows to 1.6 GB, and two test runs would not fit into the memory of one machine. */
function freeMemory() {
  if (process.memoryUsage().heapUsed > 550e6) collectGarbage();
}

module.exports = {forgetSources: () => caches.forEach(results => results.clear()), freeMemory};
