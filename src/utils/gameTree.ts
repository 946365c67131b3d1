import {isPlainObject} from 'es-toolkit';

/** A node of the game tree. Content updates can replace the tree, so its structure is checked when it is read. */
export type GameTreeNode = Record<string, unknown>;

export const childrenOf = (node: unknown): GameTreeNode[] =>
  isPlainObject(node) && Array.isArray(node.children) ? node.children.filter(child => isPlainObject(child)) : [];
