/// <reference types="node" />
// The codegen specs of React Native and of the app's libraries: what their native side takes.
import fs from 'node:fs';
import {createRequire} from 'node:module';
import path from 'node:path';
import type {Declarations, Kinds, Method} from './declarations';

/**
 * Finds the spec files in the source folders of the app's dependencies, parses them with React
 * Native's own codegen parsers and enters the result in the maps of a `Declarations`.
 * `librarySources` yields the candidate files, and `readCodegen` drops most by name or text before
 * the parser sees them. `methodOf` and `kindsOf` turn a parsed type into the lists of kinds that
 * `checkCall` and `checkProps` compare with real values. Both maps are changed in place, so what
 * was entered before the call matters.
 */
const require = createRequire(import.meta.url);
const root = path.resolve(import.meta.dirname, '../..');

type Annotation = {
  type: string;
  name?: string;
  typeAnnotation?: Annotation;
  types?: Annotation[];
  memberType?: string;
};
type Property = {name: string; optional?: boolean; typeAnnotation: Annotation};
type FunctionAnnotation = Annotation & {params: Property[]; returnTypeAnnotation: Annotation};
/**
 * An entry of type `NativeModule` is read through `spec`, any other through `components`, so check
 * `type` before touching either.
 */
type Schema = {
  modules: Record<
    string,
    {
      type: 'NativeModule' | 'Component';
      moduleName: string;
      aliasMap: Record<string, Annotation>;
      spec: {methods: Property[]; eventEmitters: Property[]};
      components: Record<string, {paperComponentName?: string; props: Property[]; events: Property[]}>;
    }
  >;
};
type Parser = {parseFile(file: string): Schema};

/**
 * A type that is missing here gives undefined, which accepts anything. The empty list for void is
 * different: it accepts no kind at all.
 */
const codegenKinds: Record<string, Kinds> = {
  BooleanTypeAnnotation: ['boolean'],
  StringTypeAnnotation: ['string'],
  StringLiteralTypeAnnotation: ['string'],
  StringEnumTypeAnnotation: ['string'],
  NumberTypeAnnotation: ['number'],
  DoubleTypeAnnotation: ['number'],
  FloatTypeAnnotation: ['number'],
  Int32TypeAnnotation: ['number'],
  FunctionTypeAnnotation: ['function'],
  ArrayTypeAnnotation: ['array'],
  ObjectTypeAnnotation: ['object'],
  GenericObjectTypeAnnotation: ['object'],
  TypeAliasTypeAnnotation: ['object'],
  PromiseTypeAnnotation: ['promise'],
  VoidTypeAnnotation: [],
};
/**
 * Gives the kinds for one type. A nullable string becomes `['string', 'null']`, and a union joins
 * the kinds of its members. A union without `types` is not in the table, so it accepts anything.
 */
function kindsOf(annotation: Annotation, isOptional = false): Kinds {
  const inner = annotation.type === 'NullableTypeAnnotation' ? annotation.typeAnnotation! : annotation;
  const kinds =
    inner.type === 'UnionTypeAnnotation' && inner.types
      ? inner.types.flatMap(one => kindsOf(one) ?? [])
      : codegenKinds[inner.type];
  // `inner !== annotation` holds just when a nullable wrapper was taken off. Unknown kinds stay
  // undefined, since adding 'null' to them would turn "anything" into "only null".
  return kinds && (isOptional || inner !== annotation) ? [...kinds, 'null'] : kinds;
}
const isMethod = (annotation: Annotation): annotation is FunctionAnnotation =>
  annotation.type === 'FunctionTypeAnnotation';
/**
 * The result has no `hasRest`, so `checkCall` wants exactly as many arguments as the spec has
 * parameters, optional ones included.
 */
function methodOf({typeAnnotation}: Property): Method {
  const type = typeAnnotation.type === 'NullableTypeAnnotation' ? typeAnnotation.typeAnnotation! : typeAnnotation;
  if (!isMethod(type)) throw new Error(`A native method of type ${type.type}`);
  return {
    params: type.params.map(param => {
      // A plain string parameter ends as `['string', 'null']` and a plain number stays
      // `['number']`. A nullable number already has its 'null' from `kindsOf` and keeps it.
      const kinds = kindsOf(param.typeAnnotation, param.optional);
      // Java has no null for these two alone.
      return kinds && /boolean|number/.test(String(kinds)) ? kinds : kinds && [...kinds, 'null'];
    }),
    result: kindsOf(type.returnTypeAnnotation),
  };
}

function* sourcesIn(folder: string): Generator<string> {
  for (const entry of fs.readdirSync(folder, {withFileTypes: true})) {
    const file = path.join(folder, entry.name);
    if (entry.isDirectory()) {
      // The pattern is anchored at both ends, so it skips `lib` but still enters `library`.
      if (!/^(__\w+__|node_modules|types_generated|android|ios|lib|dist)$/.test(entry.name)) yield* sourcesIn(file);
    } else if (/(?<!\.d)\.(js|tsx?)$/.test(entry.name)) yield file;
  }
}
function* librarySources(): Generator<string> {
  const {dependencies} = JSON.parse(fs.readFileSync(path.join(root, 'package.json'), 'utf8'));
  for (const name of Object.keys(dependencies)) {
    const folder = path.join(root, 'node_modules', name);
    const {codegenConfig} = JSON.parse(fs.readFileSync(path.join(folder, 'package.json'), 'utf8'));
    // `codegenConfig` may be missing, one record or a list. `flat` makes a list of each, and a
    // missing one ends as an undefined folder that the next loop skips.
    const folders = name === 'react-native' ? ['src', 'Libraries'] : [codegenConfig].flat().map(one => one?.jsSrcsDir);
    for (const part of folders) if (part) yield* sourcesIn(path.join(folder, part));
  }
}

export function readCodegen({modules, views}: Declarations, platform: 'android' | 'ios') {
  const {FlowParser} = require('@react-native/codegen/lib/parsers/flow/parser');
  const {TypeScriptParser} = require('@react-native/codegen/lib/parsers/typescript/parser');
  const parsers: {flow: Parser; typescript: Parser} = {flow: new FlowParser(), typescript: new TypeScriptParser()};
  // Specs written for the other platform must not add to this one's: on Android, `NativeFooIOS.js`
  // is left out.
  const other = platform === 'ios' ? /Android\.\w+$/ : /IOS\.\w+$/i;
  for (const file of librarySources()) {
    if (other.test(file)) continue;
    const text = fs.readFileSync(file, 'utf8');
    // A module's spec needs both the typed registry call and the interface. Files that merely
    // mention one of them never reach the parser.
    const isModule = /TurboModuleRegistry\s*\.\s*get(Enforcing)?\s*</.test(text) && /extends\s+TurboModule/.test(text);
    if (!isModule && !/codegenNativeComponent\s*</.test(text)) continue;
    const schema = parsers[file.endsWith('.js') ? 'flow' : 'typescript'].parseFile(file);
    for (const {type, moduleName, spec, components} of Object.values(schema.modules)) {
      if (type === 'NativeModule') {
        // The app's own host adds methods to modules of libraries.
        const added = modules.get(moduleName) ?? [];
        // Later entries win in a Map: a method of the spec replaces an earlier one of the same
        // name, and the other earlier methods stay.
        modules.set(
          moduleName,
          new Map([...added, ...spec.methods.map(method => [method.name, methodOf(method)] as const)]),
        );
        continue;
      }
      for (const [name, {paperComponentName, props, events}] of Object.entries(components)) {
        // Each prop may be null, whatever its spec says, because React sends null to reset a prop
        // that was removed.
        const all = props.map(prop => [prop.name, kindsOf(prop.typeAnnotation, true)] as const);
        // Unlike a module, a view loses its earlier entry here. Events get undefined kinds, so
        // they are known names that take any value.
        views.set(
          paperComponentName ?? name,
          new Map([...all, ...events.map(event => [event.name, undefined] as const)]),
        );
      }
    }
  }
}
