import {parse, type DocumentNode} from 'graphql';

/**
 * Parsed documents by text, because the client caches its preparation per document object. Texts can contain values, so
 * only the latest documents are kept.
 */
const documents = new Map<string, DocumentNode>();
const KEPT_DOCUMENTS = 100;
export function documentOf(text: string) {
  const document = documents.get(text) ?? parse(text);
  documents.delete(text);
  documents.set(text, document);
  if (documents.size > KEPT_DOCUMENTS) documents.delete(documents.keys().next().value!);
  return document;
}
