import {parse, type DocumentNode} from 'graphql';

/**
 * The client prepares each document once and keeps it, as long as it is the same object. A text can carry its values, so
 * only the latest stay here.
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
