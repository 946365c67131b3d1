import {isPlainObject} from 'es-toolkit';

/** A node of the game tree. The tree comes with an update of the content, so its form is checked where it is read. */
export type GameTreeNode = Record<string, unknown>;

export const childrenOf = (node: unknown): GameTreeNode[] =>
  isPlainObject(node) && Array.isArray(node.children) ? node.children.filter(child => isPlainObject(child)) : [];
