/// <reference types="node" />
// Native modules and views without a codegen spec: the app's own (`modules/`) and those of a few libraries. Their
// TypeScript types define what the native side accepts.
import fs from 'node:fs';
import path from 'node:path';
import {parseSync, types as t} from '@babel/core';
import type {Declarations, Kind, Kinds, Method} from './declarations';

const root = path.resolve(import.meta.dirname, '../..');
const libraries = [
  'react-native-device-info/src/internal/nativeInterface.ts',
  'react-native-video/src/specs/NativeVideoManager.ts',
  'react-native-video/src/specs/NativeVideoDecoderInfoModule.ts',
  'react-native-video/src/specs/VideoNativeComponent.ts',
];

type Declared = t.TSTypeAliasDeclaration | t.TSInterfaceDeclaration;
/** The types of a file by name, those that it imports from its neighbours included. */
type Scope = Map<string, Declared>;

function parse(file: string) {
  const plugins = ['typescript' as const];
  const options = {filename: file, configFile: false, babelrc: false, parserOpts: {plugins}} as const;
  return parseSync(fs.readFileSync(file, 'utf8'), options)!.program.body;
}
const bare = (statement: t.Statement) =>
  t.isExportNamedDeclaration(statement) && statement.declaration ? statement.declaration : statement;

function scopeOf(file: string): Scope {
  const scope: Scope = new Map();
  for (const statement of parse(file).map(bare)) {
    if (t.isTSTypeAliasDeclaration(statement) || t.isTSInterfaceDeclaration(statement)) {
      scope.set(statement.id.name, statement);
    } else if (t.isImportDeclaration(statement) && statement.source.value.startsWith('.')) {
      const source = path.resolve(path.dirname(file), `${statement.source.value}.ts`);
      if (fs.existsSync(source)) for (const entry of scopeOf(source)) scope.set(...entry);
    }
  }
  return scope;
}

const nameOf = (node: t.Node) => (t.isIdentifier(node) ? node.name : '');
const referred = (type: t.TSTypeReference | t.TSExpressionWithTypeArguments) =>
  nameOf(t.isTSTypeReference(type) ? type.typeName : type.expression);

const simple: Partial<Record<t.Node['type'], Kind[]>> = {
  TSStringKeyword: ['string'],
  TSTemplateLiteralType: ['string'],
  TSNumberKeyword: ['number'],
  TSBooleanKeyword: ['boolean'],
  TSArrayType: ['array'],
  TSTupleType: ['array'],
  TSTypeOperator: ['array'],
  TSTypeLiteral: ['object'],
  TSObjectKeyword: ['object'],
  TSIntersectionType: ['object'],
  TSFunctionType: ['function'],
  TSVoidKeyword: [],
  TSNullKeyword: ['null'],
  TSUndefinedKeyword: ['null'],
};
const named: Record<string, Kind[]> = {
  Promise: ['promise'],
  Record: ['object'],
  Readonly: ['object'],
  Partial: ['object'],
  UnsafeObject: ['object'],
  ReadonlyArray: ['array'],
  Int32: ['number'],
  Float: ['number'],
  Double: ['number'],
};
function kindsOf(type: t.Node | null | undefined, scope: Scope): Kinds {
  if (!type) return undefined;
  if (t.isTSLiteralType(type)) {
    const {literal} = type;
    return t.isTemplateLiteral(literal) ? ['string'] : 'value' in literal ? [typeof literal.value as Kind] : undefined;
  }
  if (t.isTSUnionType(type)) {
    const all = type.types.map(one => kindsOf(one, scope));
    return all.every(one => one !== undefined) ? all.flat() : undefined;
  }
  if (t.isTSTypeReference(type)) {
    const declared = scope.get(referred(type));
    if (t.isTSInterfaceDeclaration(declared)) return ['object'];
    return declared ? kindsOf(declared.typeAnnotation, scope) : named[referred(type)];
  }
  return simple[type.type];
}

/** Members of a record type by name; of wrappers such as `Partial` and `Pick` those of the wrapped type. */
function membersOf(type: t.Node | null | undefined, scope: Scope): Map<string, t.TSTypeElement> {
  if (t.isTSTypeReference(type) || t.isTSExpressionWithTypeArguments(type)) {
    const declared = scope.get(referred(type));
    if (!declared) return membersOf(type.typeParameters?.params[0], scope);
    if (t.isTSTypeAliasDeclaration(declared)) return membersOf(declared.typeAnnotation, scope);
    const bases = (declared.extends ?? []).flatMap(base => [...membersOf(base, scope)]);
    return new Map([...bases, ...ownMembers(declared.body.body)]);
  }
  if (t.isTSIntersectionType(type) || t.isTSUnionType(type)) {
    return new Map(type.types.flatMap(one => [...membersOf(one, scope)]));
  }
  return new Map(t.isTSTypeLiteral(type) ? ownMembers(type.members) : []);
}
const ownMembers = (members: t.TSTypeElement[]) =>
  members.map(member => ['key' in member ? nameOf(member.key) : '', member] as const);

function methodOf(member: t.TSTypeElement, scope: Scope): Method {
  const annotation = 'typeAnnotation' in member ? member.typeAnnotation?.typeAnnotation : undefined;
  const type = t.isTSMethodSignature(member) ? member : annotation;
  // A constant.
  if (!t.isTSMethodSignature(type) && !t.isTSFunctionType(type)) return {params: [], result: undefined};
  const params = type.parameters.filter(param => t.isIdentifier(param));
  return {
    params: params.map(({optional, typeAnnotation}) => {
      const kinds = kindsOf(t.isTSTypeAnnotation(typeAnnotation) ? typeAnnotation.typeAnnotation : null, scope);
      return optional ? kinds && [...kinds, 'null'] : kinds;
    }),
    result: kindsOf(type.typeAnnotation?.typeAnnotation, scope),
    hasRest: type.parameters.some(param => t.isRestElement(param)),
  };
}

/** Finds `NativeModules.Name` with its type, and `requireNativeComponent<Props>('Name')`. */
function readFile(file: string, {modules, views, typedViews}: Declarations) {
  const scope = scopeOf(file);
  const take = (node: t.Node | null | undefined, annotation?: t.Node | null) => {
    if (t.isTSAsExpression(node)) take(node.expression, node.typeAnnotation);
    else if (t.isMemberExpression(node) && nameOf(node.object) === 'NativeModules') {
      const members = [...membersOf(annotation, scope)];
      modules.set(nameOf(node.property), new Map(members.map(([name, member]) => [name, methodOf(member, scope)])));
    } else if (t.isCallExpression(node) && nameOf(node.callee) === 'requireNativeComponent') {
      const [name] = node.arguments;
      const members = [...membersOf(node.typeParameters?.params[0], scope)];
      const propOf = (member: t.TSTypeElement): Kinds => {
        if (!t.isTSPropertySignature(member)) return undefined;
        const kinds = kindsOf(member.typeAnnotation?.typeAnnotation, scope);
        return kinds && [...kinds, 'null'];
      };
      if (!t.isStringLiteral(name)) return;
      views.set(name.value, new Map(members.map(([prop, type]) => [prop, propOf(type)])));
      typedViews.add(name.value);
    }
  };
  for (const statement of parse(file).map(bare)) {
    if (t.isExportDefaultDeclaration(statement)) take(statement.declaration);
    if (!t.isVariableDeclaration(statement)) continue;
    for (const {id, init} of statement.declarations) {
      take(
        init,
        t.isIdentifier(id) && t.isTSTypeAnnotation(id.typeAnnotation) ? id.typeAnnotation.typeAnnotation : null,
      );
    }
  }
}

export function readTypes(declarations: Declarations) {
  const modules = fs.readdirSync(path.join(root, 'modules')).map(name => path.join(root, 'modules', name));
  const own = [...modules, path.join(root, 'src/component/Cocos.ts')];
  const foreign = libraries.map(name => path.join(root, 'node_modules', name));
  for (const file of [...own, ...foreign]) readFile(file, declarations);
}
