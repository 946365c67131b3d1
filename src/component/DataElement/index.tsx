// Shared by the views that draw layouts from packs and from the server.
import React, {createElement, type ElementType, type ReactNode} from 'react';
import {ActivityIndicator, Pressable, ScrollView, Text, View} from 'react-native';
import {pickBy} from 'es-toolkit';
import {Image, ImageBackground} from '../AppImage';
import {ErrorBoundary} from '../ErrorBoundary';
import {fieldsOf, isText, type Fields} from './fields';

type ElementKind = {
  component: ElementType;
  /** Allowed children; views by default. */
  holds?: 'text' | 'nothing';
  /** If this returns false, nothing is drawn. */
  requires?: (props: Fields) => boolean;
};
export type ElementTable = Record<string, ElementKind>;

/** A number as `source` would refer to a picture of the script bundle. */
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
 * Props that would become markup in a browser, or that React reserves. `ScrollView` clones its `refreshControl`
 * unchecked, which would turn a plain record into an element of any type.
 */
const RESERVED = /^(href|dangerouslySetInnerHTML|refreshControl|.+Component|key|children|ref|.+Ref)$/;
/** A listener that is not a function would throw when its event occurs, outside of every error boundary. */
const isAllowed = (value: unknown, name: string) =>
  !RESERVED.test(name) && (!/^on[A-Z]/.test(name) || typeof value === 'function');

type Props = {
  kind: ElementKind | undefined;
  props: Fields;
  /** Elements, texts and numbers, in order. They need no keys. */
  content?: ReactNode[];
};

/** An element with props from outside the app. If they make it throw, only this element is missing. */
export function DataElement({kind, props, content = []}: Props) {
  if (!kind || kind.requires?.(props) === false) return null;
  const {component, holds} = kind;
  const allowed = pickBy(props, isAllowed);
  // On a phone, text must be inside `Text`.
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
