// `npm run contract`: writes the tables of docs/native-host.md from the types in `modules/`, so that both agree.
const fs = require('node:fs');
const path = require('node:path');
const {parseSync, types: t} = require('@babel/core');

const root = path.resolve(__dirname, '..');
const DOCUMENT = path.join(root, 'docs/native-host.md');
/** The part between the two marks of this name. */
const part = name => new RegExp(`(<!-- ${name}.*-->\\n)[\\s\\S]*?(<!-- end of ${name} -->)`);

const bare = statement => (t.isExportNamedDeclaration(statement) && statement.declaration) || statement;
const code = text =>
  `\`${text
    .replace(/\s+/g, ' ')
    .replace(/([([{]) | ([)\]}])/g, '$1$2')
    .replaceAll('|', '\\|')}\``;

/** The comment right above a node, as one line. */
function comment({leadingComments = []}) {
  const text = leadingComments?.at(-1)?.value ?? '';
  return text.startsWith('*')
    ? text
        .replace(/\n\s*\*/g, '\n')
        .slice(1)
        .trim()
        .replace(/\s+/g, ' ')
    : '';
}
const cell = node => comment(node).replaceAll('|', '\\|');

/** React Native calls a method with all declared arguments or fails, so none may be optional. */
function checkArguments(file, {key, parameters}) {
  const optional = parameters.find(parameter => parameter.optional);
  if (optional)
    throw new Error(`modules/${file}: "${optional.name}" of ${key.name} must be required, if need be as null`);
}

function answer(type, textOf) {
  if (t.isTSVoidKeyword(type)) return '';
  const isPromise = t.isTSTypeReference(type) && type.typeName.name === 'Promise';
  if (!isPromise) return `${code(textOf(type))}, synchronous`;
  return code(textOf(type));
}

function describeFile(file, source) {
  const options = {filename: file, configFile: false, babelrc: false, parserOpts: {plugins: ['typescript']}};
  const statements = parseSync(source, options).program.body;
  const textOf = node => source.slice(node.start, node.end);

  let [title, about] = ['', ''];
  const rows = [];
  const types = [];
  for (const statement of statements) {
    const declared = bare(statement);
    const name = declared.id?.name ?? declared.declarations?.[0].id.name ?? '';
    const members = declared.typeAnnotation?.members ?? declared.body?.body;
    if (name === 'Spec') {
      about = comment(statement);
      for (const method of members) {
        const inputs = method.parameters.map(textOf).join(', ');
        checkArguments(file, method);
        rows.push(
          `| ${code(`${method.key.name}(${inputs})`)} | ${answer(method.typeAnnotation.typeAnnotation, textOf)} | ${cell(method)} |`,
        );
      }
    } else if (name.endsWith('Events')) {
      for (const event of members) {
        const type = code(textOf(event.typeAnnotation.typeAnnotation));
        rows.push(`| event ${code(event.key.name ?? event.key.value)} | ${type} | ${cell(event)} |`);
      }
    } else if (t.isTSTypeAliasDeclaration(declared)) {
      const above = statement.leadingComments?.at(-1);
      types.push(`${above ? `${textOf(above)}\n` : ''}${textOf(declared)}`);
    } else if (t.isVariableDeclaration(declared)) {
      const {init} = declared.declarations[0];
      if (t.isMemberExpression(init) && init.object.name === 'NativeModules') title = init.property.name;
      if (t.isTSAsExpression(init)) types.push(`${textOf(declared)}`);
      if (init.callee?.name === 'requireNativeComponent') {
        const [view] = init.arguments;
        title ||= view.value;
        rows.push(`| view ${code(view.value)} | ${code(textOf(init.typeParameters.params[0]))} | ${cell(statement)} |`);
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

/**
 * @param {string} document
 * @param {Record<string, string>} [sources] by file name
 */
function fillTables(document, sources = readModules()) {
  const modules = Object.entries(sources).map(([file, source]) => describeFile(file, source));
  const fill = (text, name, content) =>
    text.replace(part(name), (_all, start, end) => `${start}\n${content}\n\n${end}`);
  return fill(fill(document, 'modules', modules.join('\n\n')), 'libraries', nativeLibraries().join(', '));
}

/** The libraries with native code, and their versions. */
function nativeLibraries() {
  const {dependencies} = JSON.parse(fs.readFileSync(path.join(root, 'package.json'), 'utf8'));
  const isNative = name => {
    const files = fs.readdirSync(path.join(root, 'node_modules', name));
    return files.some(file => file === 'android' || file.endsWith('.podspec'));
  };
  return Object.entries(dependencies)
    .filter(([name]) => isNative(name))
    .map(([name, version]) => `${name} ${version}`);
}

function readModules() {
  const folder = path.join(root, 'modules');
  const files = fs.readdirSync(folder).toSorted();
  return Object.fromEntries(files.map(file => [file, fs.readFileSync(path.join(folder, file), 'utf8')]));
}

module.exports = {DOCUMENT, fillTables};

if (require.main === module) fs.writeFileSync(DOCUMENT, fillTables(fs.readFileSync(DOCUMENT, 'utf8')));
