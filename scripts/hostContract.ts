/// <reference types="node" />
// `npm run contract`: writes the tables of docs/native-host.md from the types in `modules/`, so that both agree.
import fs from 'node:fs';
import path from 'node:path';
import {parseSync, types as t, type Node} from '@babel/core';
import {root} from './root';

export const DOCUMENT = path.join(root, 'docs/native-host.md');
/** The part between the two marks of this name. */
const part = (name: string) => new RegExp(`(<!-- ${name}.*-->\\n)[\\s\\S]*?(<!-- end of ${name} -->)`);

const code = (text: string) =>
  `\`${text
    .replace(/\s+/g, ' ')
    .replace(/([([{]) | ([)\]}])/g, '$1$2')
    .replaceAll('|', '\\|')}\``;

/** The comment right above a node, as one line. */
function comment({leadingComments}: Node) {
  const text = leadingComments?.at(-1)?.value ?? '';
  return text.startsWith('*')
    ? text
        .replace(/\n\s*\*/g, '\n')
        .slice(1)
        .trim()
        .replace(/\s+/g, ' ')
    : '';
}
const cell = (node: Node) => comment(node).replaceAll('|', '\\|');

const nameOf = (node: Node) => (t.isIdentifier(node) ? node.name : t.isStringLiteral(node) ? node.value : '');

/** The members of a type or an interface. */
function membersOf(declared: Node) {
  if (t.isTSInterfaceDeclaration(declared)) return declared.body.body;
  return t.isTSTypeAliasDeclaration(declared) && t.isTSTypeLiteral(declared.typeAnnotation)
    ? declared.typeAnnotation.members
    : [];
}

function describeFile(file: string, source: string) {
  const options = {filename: file, configFile: false, babelrc: false, parserOpts: {plugins: ['typescript' as const]}};
  const statements = parseSync(source, options)!.program.body;
  const textOf = (node: Node) => source.slice(node.start!, node.end!);

  function answer(type: t.TSType) {
    if (t.isTSVoidKeyword(type)) return '';
    const isPromise = t.isTSTypeReference(type) && nameOf(type.typeName) === 'Promise';
    return isPromise ? code(textOf(type)) : `${code(textOf(type))}, synchronous`;
  }
  function describeMethod(method: t.TSMethodSignature) {
    const name = nameOf(method.key);
    for (const parameter of method.parameters) {
      // React Native calls a method with all declared arguments or fails.
      if (t.isIdentifier(parameter) && parameter.optional)
        throw new Error(`modules/${file}: "${parameter.name}" of ${name} must be required, if need be as null`);
    }
    const inputs = method.parameters.map(textOf).join(', ');
    return `| ${code(`${name}(${inputs})`)} | ${answer(method.typeAnnotation!.typeAnnotation)} | ${cell(method)} |`;
  }
  function describeEvent(event: t.TSPropertySignature) {
    const type = code(textOf(event.typeAnnotation!.typeAnnotation));
    return `| event ${code(nameOf(event.key))} | ${type} | ${cell(event)} |`;
  }

  let [title, about] = ['', ''];
  const rows: string[] = [];
  const types: string[] = [];
  for (const statement of statements) {
    const declared = (t.isExportNamedDeclaration(statement) && statement.declaration) || statement;
    const name = 'id' in declared && declared.id ? nameOf(declared.id) : '';
    if (name === 'Spec') {
      about = comment(statement);
      rows.push(...membersOf(declared).filter(t.isTSMethodSignature).map(describeMethod));
    } else if (name.endsWith('Events')) {
      rows.push(...membersOf(declared).filter(t.isTSPropertySignature).map(describeEvent));
    } else if (t.isTSTypeAliasDeclaration(declared)) {
      const above = statement.leadingComments?.at(-1);
      types.push(`${above ? `${source.slice(above.start, above.end)}\n` : ''}${textOf(declared)}`);
    } else if (t.isVariableDeclaration(declared)) {
      const {init} = declared.declarations[0]!;
      if (t.isMemberExpression(init) && nameOf(init.object) === 'NativeModules') title = nameOf(init.property);
      if (t.isTSAsExpression(init)) types.push(textOf(declared));
      if (t.isCallExpression(init) && nameOf(init.callee) === 'requireNativeComponent') {
        const view = nameOf(init.arguments[0]!);
        title ||= view;
        rows.push(`| view ${code(view)} | ${code(textOf(init.typeParameters!.params[0]!))} | ${cell(statement)} |`);
      }
    }
  }
  return [
    `### ${title}`,
    ...(about ? [about] : []),
    ['| | answer, payload, props | |', '|---|---|---|', ...rows].join('\n'),
    ...(types.length > 0 ? [`\`\`\`ts\n${types.join('\n')}\n\`\`\``] : []),
  ].join('\n\n');
}

/** `sources`: by file name. */
export function fillTables(document: string, sources = readModules()) {
  const modules = Object.entries(sources).map(([file, source]) => describeFile(file, source));
  const fill = (text: string, name: string, content: string) =>
    text.replace(part(name), (_all, start, end) => `${start}\n${content}\n\n${end}`);
  return fill(fill(document, 'modules', modules.join('\n\n')), 'libraries', nativeLibraries().join(', '));
}

/** The libraries with native code, and their versions. */
function nativeLibraries() {
  const {dependencies}: {dependencies: Record<string, string>} = JSON.parse(
    fs.readFileSync(path.join(root, 'package.json'), 'utf8'),
  );
  const isNative = (name: string) => {
    const files = fs.readdirSync(path.join(root, 'node_modules', name));
    return files.some(file => file === 'android' || file.endsWith('.podspec'));
  };
  return Object.entries(dependencies)
    .filter(([name]) => isNative(name))
    .map(([name, version]) => `${name} ${version}`);
}

function readModules(): Record<string, string> {
  const folder = path.join(root, 'modules');
  const files = fs.readdirSync(folder).toSorted();
  return Object.fromEntries(files.map(file => [file, fs.readFileSync(path.join(folder, file), 'utf8')]));
}

if (require.main === module) fs.writeFileSync(DOCUMENT, fillTables(fs.readFileSync(DOCUMENT, 'utf8')));
