import type { FsrsCard } from '@veltrana/fsrs';

import type { CONTENT_PIECE_TYPES } from '../library/contentPieces';
import type { FlashcardContent } from './content';

/** A card as the backend sends it. */
export type FlashcardOverviewItem = {
  id: string;
  /** Of a cloze text only the gap that this card asks for. */
  content: FlashcardContent;
  clozeDeletionCardId: string | null;
  clozeDeletionIndex: number | null;
  /** The whole text, which this card shares with those of its other gaps. */
  clozeDeletionCard: { content: string } | null;
  contentPieceId: string | null;
  contentPieceType: (typeof CONTENT_PIECE_TYPES)[number] | null;
  sets: FlashcardSetRef[];
  tags: FlashcardTagRef[];
  review: FsrsCard | null; // null: never reviewed
  user: { displayName: string };
  createdAt: Date;
  updatedAt: Date;
  versionNumber: number;
  /** In lists: how many cards match the filter. */
  totalCount?: number;
};

export type FlashcardSetRef = {
  id: string;
  name: string;
  deletedAt?: Date | null; // since when it lies in the trash
};

export type FlashcardTagRef = { id: string; name: string };

/** A set with its counts: those without "direct" hold the cards of its subsets, too. */
export type FlashcardsSetOverviewItem = FlashcardsSetCounts & {
  id: string;
  name: string;
  description: string | null;
  parentId: string | null;
  tags: FlashcardTagRef[];
  /** In lists: how many sets match the filter. */
  totalCount?: number;
  /** From the top down; only where one set is asked for. */
  ancestors?: Pick<FlashcardSetRef, 'id' | 'name'>[];
};

export type FlashcardsSetCounts = {
  totalCardsCount: number;
  dueCardsCount: number;
  unlearnedCardsCount: number;
  directCardsCount: number;
  directDueCardsCount: number;
  directUnlearnedCardsCount: number;
};

export type FlashcardStatistics = {
  dueCards: number;
  repetitionsTotal: number;
  totalCards: number;
  unlearnedCards: number; // never reviewed, and not among the due ones
};

export type FlashcardsSetStatistics = { includingSubsets: FlashcardStatistics };

/** Sets lie in each other at most this deep. */
export const MAX_SET_DEPTH = 7;
