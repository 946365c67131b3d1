/// <reference types="node" />
// React Native's own views have no codegen spec. The types of their props are read from Android's view managers. A
// value of another type ends the app on Android.
import fs from 'node:fs';
import path from 'node:path';
import type {Declarations, Kind, Kinds} from './declarations';

const folder = path.resolve(
  import.meta.dirname,
  '../../node_modules/react-native/ReactAndroid/src/main/java/com/facebook/react',
);
const read = (file: string) => fs.readFileSync(path.join(folder, file), 'utf8');

const kinds: [type: RegExp, kind: Kind][] = [
  [/\b(float|double|int|integer)\b/i, 'number'],
  [/\bboolean\b/i, 'boolean'],
  [/\bString\b/, 'string'],
  [/\bReadableArray\b/, 'array'],
  [/\bReadableMap\b/, 'object'],
];

/** The props of a manager: `@ReactProp(name = …)` before a setter whose second parameter is the value. */
function propsIn(file: string): [string, Kinds][] {
  const names = Object.fromEntries(
    [...read('uimanager/ViewProps.kt').matchAll(/const val (\w+)[^=]*= "([^"]+)"/g)].map(([, name, value]) => [
      name,
      value,
    ]),
  );
  const setters = read(file).matchAll(/@ReactProp\s*\(([^)]*)\)[^(]*\(([^)]*)\)/g);
  return [...setters].flatMap(([, annotation = '', parameters = '']) => {
    const [, plain, constant] = /name = (?:"(\w+)"|(?:ViewProps\.)?(\w+))/.exec(annotation) ?? [];
    const name = plain ?? names[constant ?? ''];
    const type = parameters.split(',').slice(1).join();
    // A colour is a number or a record.
    const kind = /customType/.test(annotation) ? undefined : kinds.find(([pattern]) => pattern.test(type))?.[1];
    return name ? [[name, kind && [kind, 'null']]] : [];
  });
}

/** Every view has the props of the first. */
const managers = {
  RCTView: ['uimanager/BaseViewManager.java', 'views/view/ReactViewManager.kt'],
  RCTImageView: ['views/image/ReactImageManager.kt'],
  RCTText: ['views/text/ReactTextViewManager.kt'],
  AndroidTextInput: ['views/textinput/ReactTextInputManager.kt'],
  RCTScrollView: ['views/scroll/ReactScrollViewManager.kt'],
  AndroidHorizontalScrollView: ['views/scroll/ReactHorizontalScrollViewManager.kt'],
};

export function readViewManagers({views}: Declarations) {
  for (const [view, files] of Object.entries(managers)) views.set(view, new Map(files.flatMap(propsIn)));
}
