import { isDeepStrictEqual } from 'node:util';

import type { SearchDocument } from '@veltrana/shared/search/documents';
import MiniSearch, { type Query } from 'minisearch';

import { type Database, readValue } from '../database';
import { statute, typedWords, wordsOf } from './words';

export type Found = {
  document: SearchDocument;
  /** Of 1 for the best. */
  score: number;
  /** The words of the document that were meant, as the index keeps them. */
  words: ReadonlySet<string>;
};

export type PersonalIndex = ReturnType<typeof createPersonalIndex>;

/**
 * All that one person may find, and nothing else: no filter leads out of it. It reads their documents again as soon as
 * anything has changed in the database.
 */
export function createPersonalIndex(db: Database, readDocuments: () => readonly SearchDocument[]) {
  const index = new MiniSearch<Entry>({
    idField: 'key',
    fields: ['title', 'places', 'text'],
    tokenize: (text, field) => (field === 'title' ? [...wordsOf(text), wholeTitle(text)] : wordsOf(text)),
    processTerm: (word) => word,
    searchOptions: {
      tokenize: (word) => [word],
      boost: { title: 4, places: 2 },
      prefix: true,
      weights: { fuzzy: 0.25, prefix: 0.25 }, // of a whole word
    },
  });
  let documents = new Map<string, SearchDocument>();
  let changesSeen = -1;
  let last: { query: string; found: readonly Found[] } | undefined;

  function follow() {
    const changes = readValue<number>(db, 'select total_changes()')!;
    if (changes === changesSeen) return;
    changesSeen = changes;

    const before = documents;
    documents = new Map(readDocuments().map((document) => [keyOf(document), document]));
    const isKept = (key: string) => isDeepStrictEqual(before.get(key), documents.get(key));
    const gone = [...before].filter(([key]) => !isKept(key));
    const come = [...documents].filter(([key]) => !isKept(key));
    index.removeAll(gone.map(([, document]) => toEntry(document)));
    index.addAll(come.map(([, document]) => toEntry(document)));
    if (gone.length + come.length > 0) last = undefined;
  }

  /** As typed, else with slips of the finger, else without the last words. Without any word it is everything. */
  function search(query: string): Found[] {
    const typed = typedWords(query);
    if (typed.length === 0) {
      return Array.from(documents.values(), (document) => ({ document, score: 1, words: new Set() }));
    }
    for (let count = typed.length; count > 0; count--) {
      const words: Query = { combineWith: 'AND', queries: typed.slice(0, count).map(toQuery) };
      for (const fuzzy of [false, slipsAllowed]) {
        const results = index.search({
          combineWith: 'OR',
          queries: [{ ...words, fuzzy }, wholeTitle(query)],
        });
        if (results.length === 0) continue;
        return results.map(({ id, match, score }) => ({
          document: documents.get(id as string)!,
          score: score / results[0]!.score,
          words: new Set(Object.keys(match)),
        }));
      }
    }
    return [];
  }

  return {
    find(query: string) {
      follow();
      // A page asks for hits, counts and facets of the same words at once.
      if (last?.query !== query) last = { query, found: search(query) };
      return last.found;
    },
  };
}

type Entry = { key: string; title: string; places: string; text: string };

function toEntry(document: SearchDocument): Entry {
  const key = keyOf(document);
  const namesOf = (...places: readonly (object | undefined)[]) =>
    places
      .flat()
      .flatMap((place = {}) => Object.entries(place).flatMap(([field, name]) => (field === 'id' ? [] : name)))
      .join(' ');

  switch (document.searchResultType) {
    case 'article':
    case 'case': {
      const { content = '', legalArea, mainCategory, tags, title, topic } = document;
      return { key, title, places: namesOf(mainCategory, legalArea, topic, tags), text: content };
    }
    case 'definition': {
      const { content = '', legalArea, mainCategory, title } = document;
      return { key, title, places: namesOf(mainCategory, legalArea), text: content };
    }
    case 'forum-question': {
      const { legalFields, subfields, text, title, topics } = document;
      return { key, title, places: namesOf(legalFields, subfields, topics), text };
    }
    case 'flashcard':
      return { key, title: '', places: namesOf(document.tags), text: document.content };
    case 'collection-document':
      return { key, title: document.name, places: '', text: document.textContent ?? '' };
    case 'collection-file':
    case 'collection-folder':
      return { key, title: document.name, places: '', text: '' };
  }
}

function keyOf({ id, searchResultType }: SearchDocument) {
  return `${searchResultType}:${id}`;
}

/** Lets a title that is what somebody types, or begins with it, rank before all that only has the words. */
function wholeTitle(title: string) {
  return `=${typedWords(title).join(' ')}`;
}

/** A number is a statute's first of all. */
function toQuery(word: string): Query {
  return /^\d/.test(word) ? { combineWith: 'OR', queries: [word, statute(word)] } : word;
}

function slipsAllowed(word: string) {
  if (/\d/.test(word) || word.length < 4) return false;
  return word.length < 6 ? 1 : 2;
}
