// What the views that draw layouts from packs and from the server have in common.
import React, {createElement, type ElementType, type ReactNode} from 'react';
import {ActivityIndicator, Pressable, ScrollView, Text, View} from 'react-native';
import {pickBy} from 'es-toolkit';
import {Image, ImageBackground} from '../AppImage';
import {ErrorBoundary} from '../ErrorBoundary';
import {fieldsOf, isText, type Fields} from './fields';

export type ElementKind = {
  component: ElementType;
  /** What it takes as children; views by default. */
  holds?: 'text' | 'nothing';
  /** Without what this asks for, nothing is drawn. */
  requires?: (props: Fields) => boolean;
};
export type ElementTable = Record<string, ElementKind>;

/** A number would name a picture of the script bundle. */
function hasAddress({source}: Fields) {
  const {uri} = fieldsOf(source);
  return typeof uri === 'string' && uri !== '';
}

export const basicElements = {
  View: {component: View},
  Text: {component: Text, holds: 'text'},
  Image: {component: Image, holds: 'nothing', requires: hasAddress},
  ImageBackground: {component: ImageBackground, requires: hasAddress},
  Pressable: {component: Pressable},
  ScrollView: {component: ScrollView},
  ActivityIndicator: {component: ActivityIndicator, holds: 'nothing'},
} satisfies ElementTable;

export const findKind = (table: ElementTable, name: unknown) =>
  typeof name === 'string' && Object.hasOwn(table, name) ? table[name] : undefined;

/**
 * These would become markup in a browser, or are React's own. `ScrollView` clones its `refreshControl` unchecked, which
 * makes an element of any type out of a plain record.
 */
const RESERVED = /^(href|dangerouslySetInnerHTML|refreshControl|.+Component|key|children|ref|.+Ref)$/;
/** Data in place of a listener would throw at the event, outside every error boundary. */
const isAllowed = (value: unknown, name: string) =>
  !RESERVED.test(name) && (!/^on[A-Z]/.test(name) || typeof value === 'function');

type Props = {
  kind: ElementKind | undefined;
  props: Fields;
  /** Elements, texts and numbers, in order. They need no keys. */
  content?: ReactNode[];
};

/** One element whose props come from outside. When they make it throw, it alone is missing. */
export function DataElement({kind, props, content = []}: Props) {
  if (!kind || kind.requires?.(props) === false) return null;
  const {component, holds} = kind;
  const allowed = pickBy(props, isAllowed);
  // On a phone, text has to stand inside `Text`.
  const place = (child: ReactNode) => (isText(child) && holds !== 'text' ? <Text>{child}</Text> : child);
  return (
    <ErrorBoundary fallback={null} resetKey={props}>
      {createElement(
        component,
        allowed.onPress ? {accessibilityRole: 'button', ...allowed} : allowed,
        ...(holds === 'nothing' ? [] : content.map(place)),
      )}
    </ErrorBoundary>
  );
}
