import type { BulkSelectionPayload, FlashcardDeletionState } from '@veltrana/shared/flashcards/inputs';

import { refusal } from '../clientErrors';
import { type Database, readValues } from '../database';
import { findSetWithSubsets } from './setTree';

/** Which cards somebody means. What is absent narrows nothing. */
export type CardFilter = {
  deletionState: FlashcardDeletionState;
  contentPieceId?: string;
  /** Every word of it stands on the card. */
  search?: string;
  setId?: string;
  /** With the cards of the sets inside that set. */
  includeDescendants?: boolean;
  /** The card has one of them. */
  tagsIds?: readonly string[];
};

/**
 * The one meaning of a filter: lists, counts, reviews and writes on all cards that match take this condition, with
 * the values of `cardFilterValues`.
 */
export const MATCHES_FILTER = `
  flashcard.userId = @userId
  and (flashcard.deletedAt is not null) = @isDeleted
  and (@contentPieceId is null or flashcard.contentPieceId = @contentPieceId)
  and (@setIds is null or flashcard.id in (
    select flashcardId from flashcardInSet where setId in (select value from json_each(@setIds))
  ))
  and (@tagIds is null or exists (
    select 1 from json_each(flashcard.tagIds) where value in (select value from json_each(@tagIds))
  ))
  and (@words is null or not exists (
    select 1 from json_each(@words) where instr(flashcard.searchText, value) = 0
  ))`;

export function cardFilterValues(db: Database, userId: string, filter: CardFilter) {
  const {
    contentPieceId = null,
    deletionState,
    includeDescendants,
    search = '',
    setId,
    tagsIds = [],
  } = filter;
  const setIds = setId && (includeDescendants ? findSetWithSubsets(db, userId, setId) : [setId]);
  const words = wordsOf(search);
  return {
    userId,
    isDeleted: Number(deletionState === 'deleted'),
    contentPieceId,
    setIds: setIds ? JSON.stringify(setIds) : null,
    tagIds: tagsIds.length > 0 ? JSON.stringify(tagsIds) : null,
    words: words.length > 0 ? JSON.stringify(words) : null,
  };
}

/** Whoever looks for "§433" or "Art.8" means "§ 433" and "Art. 8" as well, and quotes around words mean nothing here. */
export function wordsOf(search: string) {
  return search
    .toLowerCase()
    .split(/[\s"„“”»«]+|(?<=[§.])(?=\d)/)
    .filter(Boolean);
}

/** The cards that a write is about. Whatever lies on the other side of the trash is left alone. */
export function selectCardIds(
  db: Database,
  userId: string,
  deletionState: FlashcardDeletionState,
  { allSelected, filter, ids }: BulkSelectionPayload,
) {
  if (allSelected && !filter) throw refusal('bad-request'); // it would mean every card
  const scope = allSelected && filter ? { ...filter, tagsIds: filter.tags } : {};
  const named = new Set(ids);
  return readValues<string>(
    db,
    `select id from flashcard where ${MATCHES_FILTER}`,
    cardFilterValues(db, userId, { ...scope, deletionState }),
  ).filter((id) => named.has(id) !== allSelected);
}
