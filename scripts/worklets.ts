/// <reference types="node" />
// `npm run worklets`: a worklet runs on the UI thread and can call only other worklets. A browser has one thread and
// runs such a call; a phone throws.
import fs from 'node:fs';
import path from 'node:path';
import {parseSync, traverse, types as t, type Node, type NodePath, type ParserOptions} from '@babel/core';
import type {Binding} from '@babel/traverse';
import {relative, root} from './root';

const WORKLET_LIBRARY = /^react-native-(reanimated|worklets|gesture-handler)$/;
/** Which arguments of a call the Babel plugin turns into worklets, as in react-native-worklets/plugin. */
const CALLBACKS: [RegExp, number[]][] = [
  [/^(useAnimated(Style|Props|ScrollHandler)|useDerivedValue|useFrameCallback|createAnimatedPropAdapter)$/, [0]],
  [/^(runOnUI(Sync|Async)?|scheduleOnUI|executeOnUIRuntimeSync|withCallback|use\w+Gesture)$/, [0]],
  [/^useAnimatedReaction$/, [0, 1]],
  [/^(withDecay|(run|schedule)OnRuntime\w*)$/, [1]],
  [/^with(Timing|Spring)$/, [2]],
  [/^withRepeat$/, [3]],
];
/**
 * Hooks of the app that run their first parameter on the UI thread. The plugin doesn't know them, so callers write the
 * directive.
 */
const OWN_HOOK = /^useAnimatedPagerScrollHandler$/;
const GESTURE_CALLBACK = /^on(Begin|Start|End|Finalize|Update|Change|Touches\w+)$/;
/** These take a plain function, and run it on the JavaScript thread. */
const TO_JS_THREAD = /^(scheduleOnRN|runOnJS)$/;
/** Methods of plain data and of shared values. */
const DATA_METHODS = new Set([
  ...[Array, String, Number, Map, Set, RegExp].flatMap(kind => Object.getOwnPropertyNames(kind.prototype)),
  'modify',
  'addListener',
  'removeListener',
]);

// ───── What a name refers to ─────

type Call = t.CallExpression | t.OptionalCallExpression | t.NewExpression;
type Member = t.MemberExpression | t.OptionalMemberExpression;
/** A source of ours, or a package. */
type Module = {file?: string; library?: string};
/**
 * The `code` that creates a value, the `library` or `file` that it is part of, `isGlobal`, or the last `declaration` that
 * was found, such as a parameter.
 */
type Origin = Module & {code?: NodePath; declaration?: NodePath; isGlobal?: boolean; isDataMethod?: boolean};

const programs = new Map<string, NodePath<t.Program>>();
function programOf(file: string) {
  if (!programs.has(file)) {
    const plugins: ParserOptions['plugins'] = file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'];
    const options = {filename: file, configFile: false, babelrc: false, parserOpts: {plugins, sourceFilename: file}};
    traverse(parseSync(fs.readFileSync(file, 'utf8'), options)!, {
      Program(program) {
        programs.set(file, program);
        program.stop();
      },
    });
  }
  return programs.get(file)!;
}

const nameOf = (node?: Node | null) =>
  t.isIdentifier(node) ? node.name : t.isStringLiteral(node) ? node.value : undefined;
const calleeName = ({node: {callee}}: NodePath<Call>) => nameOf('property' in callee ? callee.property : callee) ?? '';
const isCall = (code: NodePath): code is NodePath<Call> => /^((Optional)?Call|New)Expression$/.test(code.type);
const isMember = (code: NodePath): code is NodePath<Member> =>
  code.isMemberExpression() || code.isOptionalMemberExpression();

const isTyped = (
  code: NodePath,
): code is NodePath<t.TSAsExpression | t.TSSatisfiesExpression | t.TSNonNullExpression> =>
  /^TS(As|Satisfies|NonNull)Expression$/.test(code.type);

function moduleOf({source, loc}: t.ImportDeclaration | t.ExportNamedDeclaration | t.ExportAllDeclaration): Module {
  const request = source!.value;
  if (!/^(\.|#\/)/.test(request)) return {library: request};
  const base = request.startsWith('#/')
    ? path.join(root, 'src', request.slice(2))
    : path.resolve(path.dirname(loc!.filename), request);
  return {file: ['.ts', '.tsx', '/index.ts', '/index.tsx'].map(end => base + end).find(fs.existsSync)};
}

function exported(module: Module, name = ''): Origin {
  if (!module.file) return module;
  const program = programOf(module.file);
  for (const statement of program.get('body')) {
    if (statement.isExportDefaultDeclaration() && name === 'default') return resolve(statement.get('declaration'));
    if (!statement.isExportNamedDeclaration()) continue;
    if (name in statement.getOuterBindingIdentifiers()) return resolveBinding(program.scope.getBinding(name)!);
    const specifier = statement.get('specifiers').find(each => nameOf(each.node.exported) === name);
    if (!specifier) continue;
    if (!specifier.isExportSpecifier()) return moduleOf(statement.node);
    return statement.node.source
      ? exported(moduleOf(statement.node), specifier.node.local.name)
      : resolve(specifier.get('local'));
  }
  const stars = program.node.body.filter(statement => t.isExportAllDeclaration(statement));
  return stars.map(star => exported(moduleOf(star), name)).find(found => found.code ?? found.library) ?? {};
}

function resolveBinding({path: declaration, constant}: Binding): Origin {
  if (declaration.parentPath?.isImportDeclaration()) {
    const module = moduleOf(declaration.parentPath.node);
    if (declaration.isImportNamespaceSpecifier()) return module;
    return exported(module, declaration.isImportSpecifier() ? nameOf(declaration.node.imported) : 'default');
  }
  if (declaration.isFunctionDeclaration() || declaration.isClassDeclaration()) return {code: declaration};
  if (constant && declaration.isVariableDeclarator() && t.isIdentifier(declaration.node.id)) {
    const value = declaration.get('init');
    if (value.isExpression()) return resolve(value);
  }
  return {declaration};
}

function resolveMember(member: NodePath<Member>): Origin {
  const owner = resolve(member.get('object'));
  const name = member.node.computed ? undefined : nameOf(member.node.property);
  if (owner.file) return exported(owner, name);
  if (owner.code?.isObjectExpression()) {
    const property = owner.code.get('properties').find(({node}) => name && 'key' in node && nameOf(node.key) === name);
    if (property) return property.isObjectProperty() ? resolve(property.get('value')) : {code: property};
  }
  if (owner.library || owner.isGlobal) return owner;
  return {declaration: owner.declaration, isDataMethod: DATA_METHODS.has(name ?? '') && !owner.code?.isClass()};
}

/** Follows constants, members and imports. */
function resolve(code: NodePath): Origin {
  if (isTyped(code)) return resolve(code.get('expression'));
  if (isMember(code)) return resolveMember(code);
  if (code.isIdentifier()) {
    const binding = code.scope.getBinding(code.node.name);
    return binding ? resolveBinding(binding) : {isGlobal: true};
  }
  if (isCall(code) && calleeName(code) === 'useCallback') return resolve(code.get('arguments')[0]!);
  return {code};
}

// ───── Which functions are worklets ─────

function startsWithGesture(code: NodePath): boolean {
  const callee = isCall(code) && code.get('callee');
  if (!callee || !isMember(callee)) return false;
  return nameOf(callee.node.object) === 'Gesture' || startsWithGesture(callee.get('object'));
}

/** The arguments of a call that will run on the UI thread. For an object of handlers, its values. */
function callbacksOf(call: NodePath<Call>): NodePath[] {
  const name = calleeName(call);
  const isGesture = GESTURE_CALLBACK.test(name) && startsWithGesture(call);
  const places = isGesture || OWN_HOOK.test(name) ? [0] : (CALLBACKS.find(([names]) => names.test(name))?.[1] ?? []);
  return call
    .get('arguments')
    .filter((_, place) => places.includes(place))
    .flatMap((argument): NodePath[] => {
      const {code} = resolve(argument);
      if (!code?.isObjectExpression()) return [argument];
      return code.get('properties').map(property => (property.isObjectProperty() ? property.get('value') : property));
    });
}

const hasDirective = (block: Node) =>
  'directives' in block && block.directives?.some(({value}) => value.value === 'worklet');

const found = new Map<string, {worklets: Set<NodePath>; callbacks: NodePath[]}>();
/** A file's worklets, and its `callbacks` that have to be worklets. */
function workletsOf(file: string) {
  const known = found.get(file);
  if (known) return known;
  const program = programOf(file);
  const worklets = new Set<NodePath>();
  const callbacks: NodePath[] = [];
  program.traverse({
    Function(code) {
      if (hasDirective(code.node.body) || (hasDirective(program.node) && !code.getFunctionParent())) worklets.add(code);
    },
    CallExpression(call) {
      for (const callback of callbacksOf(call)) {
        callbacks.push(callback);
        if (OWN_HOOK.test(calleeName(call))) continue;
        // The plugin follows a plain name within the file, and nothing else.
        const binding = callback.isIdentifier() && callback.scope.getBinding(callback.node.name);
        const declared = binding ? binding.path : callback;
        const code = declared.isVariableDeclarator() ? declared.get('init') : declared;
        if (code.isFunction()) worklets.add(code);
      }
    },
  });
  const all = {worklets, callbacks};
  found.set(file, all);
  return all;
}

const isWorklet = (code: NodePath) => workletsOf(code.node.loc!.filename).worklets.has(code);

// ───── The check ─────

/** Everything that may not run on the UI thread counts as a fault, such as a callback prop. */
function isCallable(callee: NodePath, worklet: NodePath) {
  const {code, declaration, library, isGlobal, isDataMethod} = resolve(callee);
  if (library) return WORKLET_LIBRARY.test(library);
  const owner = declaration?.getFunctionParent();
  if (owner?.isFunctionDeclaration() && OWN_HOOK.test(nameOf(owner.node.id) ?? '')) return true;
  if (isGlobal || isDataMethod || (code ?? declaration)?.isDescendant(worklet)) return true;
  // What the libraries return, such as an easing, is a worklet.
  if (code && isCall(code)) return WORKLET_LIBRARY.test(resolve(code.get('callee')).library ?? '');
  return Boolean(code && isWorklet(code));
}

function isPlainFunction(argument: NodePath, worklet?: NodePath) {
  const {code} = resolve(argument);
  return code?.isFunction() && !isWorklet(code) && !(worklet && code.isDescendant(worklet));
}

/** One line for each use of a plain function on the UI thread. */
export function checkWorklets(file: string) {
  const {worklets, callbacks} = workletsOf(file);
  const faults = new Set(callbacks.filter(callback => isPlainFunction(callback)));
  for (const worklet of worklets) {
    worklet.traverse({
      enter(call) {
        if (!isCall(call)) return;
        if (!isCallable(call.get('callee'), worklet)) faults.add(call.get('callee'));
        if (TO_JS_THREAD.test(calleeName(call))) return;
        for (const argument of call.get('arguments')) if (isPlainFunction(argument, worklet)) faults.add(argument);
      },
    });
  }
  const text = fs.readFileSync(file, 'utf8');
  return [...faults].map(({node: {loc, start, end}}) => {
    const name = text.slice(start!, end!);
    return `${relative(file)}:${loc!.start.line}: ${name} runs on the UI thread, but is no worklet`;
  });
}

if (require.main === module) {
  const faults = ['src', 'common']
    .flatMap(folder =>
      fs
        .readdirSync(path.join(root, folder), {recursive: true, encoding: 'utf8'})
        .map(name => path.join(root, folder, name)),
    )
    .filter(file => /(?<!\.test|\.web|\.d)\.tsx?$/.test(file))
    .filter(file => /worklet|reanimated|gesture-handler/.test(fs.readFileSync(file, 'utf8')))
    .flatMap(checkWorklets);
  for (const fault of faults) console.log(fault);
  process.exitCode = faults.length ? 1 : 0;
}
