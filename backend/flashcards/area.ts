/*
 * Gathers what the backend offers for flashcards in one object: tables, sample content, an upload,
 * an import route and the procedures for clients. The procedures are thin: they validate their
 * input, turn a selection into card ids where many cards are meant, and leave reading and writing
 * to the functions of the neighbouring modules. Saving cards and reviews runs in a transaction,
 * and the user's first steps are noted only once it has gone through.
 */
import { idSchema } from '@veltrana/shared/common.validation';
import {
  bulkSelectionPayloadSchema,
  flashcardDeletionStateSchema,
  flashcardsCreateManyInputSchema,
  flashcardSortKeySchema,
  flashcardUpsertInputSchema,
} from '@veltrana/shared/flashcards/inputs';
import { z } from 'zod';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { type Context, router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import { selectCardIds } from './cardFilter';
import { cardProcedure, flashcardImageUploader, storeImages } from './cardImages';
import { cardTables, findCards, isInTrash, listCards, readStatistics } from './cards';
import { createCards, deleteCards, moveToTrash, type NewCard, restoreCards, updateCard } from './cardWrites';
import { exportSets } from './exportSets';
import { importAnki, importProcedures, importTables } from './imports';
import { reviewTables, saveReview, saveReviewInputSchema } from './reviews';
import { endSession, hasSession, openSession, reviewSessionTables } from './reviewSessions';
import { fillFlashcards } from './sample';
import { searchDocuments } from './searchDocuments';
import { addToSets, refuseForeignSets, removeFromSets, setMemberTables } from './setMembers';
import { setProcedures } from './setProcedures';
import { setTables } from './sets';

/**
 * `satisfies` checks the object against `Area` but keeps its exact type, so that the inputs and
 * results of the procedures stay known to the compiler. The procedures that list, find and save
 * cards build on `cardProcedure`, because stored picture addresses lack an origin and would not
 * lead to the backend without it.
 */
export const flashcards = {
  tables: [
    ...reviewSessionTables,
    ...cardTables,
    ...setTables,
    ...setMemberTables,
    ...reviewTables,
    ...importTables,
  ],
  fillStudent: (userId, { db }) => fillFlashcards(db, userId),
  exportFiles: exportSets,
  searchDocuments,
  uploads: { flashcardImageUploader },
  routes: { 'POST /api/flashcards/import-anki': importAnki },
  procedures: router({
    getAllForOverview: cardProcedure
      .input(
        z.object({
          cursor: z.string().nullish(),
          filter: z.object({
            contentPieceId: idSchema.optional(),
            deletionState: flashcardDeletionStateSchema,
            includeDescendants: z.boolean().optional(),
            search: z.string(),
            setId: idSchema.optional(),
            tagsIds: z.array(idSchema),
          }),
          sortBy: flashcardSortKeySchema,
        }),
      )
      .query(({ ctx: { db, user }, input }) => listCards(db, user.id, input)),

    /** One in the trash counts as gone: a review or a search that still shows it must not go on with it. */
    getOverviewItemById: cardProcedure
      .input(z.object({ id: idSchema }))
      .query(({ ctx: { db, user }, input: { id } }) =>
        isInTrash(db, id) ? null : (findCards(db, user.id, [id])[0] ?? null),
      ),

    getStatistics: userProcedure.query(({ ctx: { db, user } }) =>
      readStatistics(db, user.id, { deletionState: 'notDeleted' }),
    ),

    getTotalCount: userProcedure
      .input(z.object({ deletionState: flashcardDeletionStateSchema, setId: idSchema.optional() }))
      .query(({ ctx: { db, user }, input }) => ({
        totalCount: readStatistics(db, user.id, input).totalCards,
      })),

    /** Those in the trash count, too: whoever made them needs no introduction. */
    getHasUserCreatedAnyFlashcards: userProcedure.query(({ ctx: { db, user } }) =>
      Boolean(db.prepare('select 1 from flashcard where userId = ?').get(user.id)),
    ),

    upsert: cardProcedure.input(flashcardUpsertInputSchema).mutation(({ ctx, input: sent }) => {
      const { db, user } = ctx;
      // Takes the origin out of picture addresses before anything is written. The card answered
      // below gets one again from `cardProcedure`.
      const input = storeImages(sent);
      const { id } = input;
      // `createCards` gives at least one id or throws, so the first one exists. A new cloze text
      // with three gaps makes three cards, of which the first is answered.
      const save = () => (id ? updateCard(db, user.id, id, input) : createCards(db, user.id, input)[0]!);
      // The saved id can differ from the one sent: when an edit removes the card's own gap,
      // `updateCard` answers a sibling. Looking up `id` afterwards would then find nothing.
      const savedId = db.transaction(save)();
      // An edit creates nothing as far as first steps go, even if it adds gaps; it can still
      // complete the step about sets.
      noteFirstSteps(ctx, user.id, id ? [] : [input], input.setIds);
      return findCards(db, user.id, [savedId])[0]!;
    }),

    /** Answers one card for each of those sent, in their order. */
    createMany: cardProcedure.input(flashcardsCreateManyInputSchema).mutation(({ ctx, input }) => {
      const { db, user } = ctx;
      // What stands beside `cards` in the input, such as the sets, holds for each card of the
      // batch; a card's own fields win where both have one.
      const { cards, ...shared } = storeImages(input);
      // One transaction for the whole batch: if the fifth card is refused, the four before it are
      // not kept either.
      const ids = db.transaction(() =>
        cards.map((card) => createCards(db, user.id, { ...shared, ...card })[0]!),
      )();
      noteFirstSteps(ctx, user.id, cards, input.setIds);
      return findCards(db, user.id, ids);
    }),

    delete: userProcedure.input(bulkSelectionPayloadSchema).mutation(({ ctx: { db, user }, input }) => {
      // Cards that are in the trash already are not selected, so they keep the time at which they
      // got there.
      moveToTrash(db, selectCardIds(db, user.id, 'notDeleted', input));
    }),
    restore: userProcedure.input(bulkSelectionPayloadSchema).mutation(({ ctx: { db, user }, input }) => {
      restoreCards(db, selectCardIds(db, user.id, 'deleted', input));
    }),
    deletePermanent: userProcedure
      .input(bulkSelectionPayloadSchema)
      .mutation(({ ctx: { db, user }, input }) => {
        // Only cards in the trash can be deleted for good. The transaction also joins the two
        // deletions in `deleteCards`, so that no cloze text stays behind without its cards.
        db.transaction(() => deleteCards(db, selectCardIds(db, user.id, 'deleted', input)))();
      }),

    addToSets: userProcedure
      .input(bulkSelectionPayloadSchema.extend({ setIds: z.array(idSchema) }))
      .mutation(({ ctx, input: { setIds, ...selection } }) => {
        const { db, user } = ctx;
        // Comes before the selection, so foreign sets are refused even when no card matches.
        refuseForeignSets(db, user.id, setIds);
        const cardIds = selectCardIds(db, user.id, 'notDeleted', selection);
        addToSets(db, cardIds, setIds);
        // An empty selection fills no set and completes nothing. No card was created here, hence
        // the empty list.
        if (cardIds.length > 0) noteFirstSteps(ctx, user.id, [], setIds);
      }),
    removeFlashcardsFromSet: userProcedure
      .input(bulkSelectionPayloadSchema.extend({ setId: idSchema }))
      .mutation(({ ctx: { db, user }, input: { setId, ...selection } }) => {
        // Takes the cards out of this one set; the cards themselves and their other sets stay.
        removeFromSets(db, selectCardIds(db, user.id, 'notDeleted', selection), [setId]);
      }),

    sets: router(setProcedures),
    imports: router(importProcedures),

    reviews: router({
      saveReview: userProcedure.input(saveReviewInputSchema).mutation(({ ctx, input }) => {
        const { db, user } = ctx;
        // Null stands for a review outside of a session and passes. An id has to belong to a
        // session of this user, and this is settled before anything is saved.
        if (input.sessionId !== null && !hasSession(db, user.id, input.sessionId)) throw refusal('not-found');
        const result = db.transaction(() => saveReview(db, user.id, input))();
        // Whether the queue is finished is what the client says; nothing here counts the cards
        // that are left.
        if (input.wasLastCardInQueue) completeFirstStep(ctx, user.id, 'complete-first-flashcard-review');
        return result;
      }),
    }),

    session: router({
      createNewSession: userProcedure
        .input(
          z.object({
            initiallyLoadedCardsAmount: z.number().int().min(0),
            reviewMode: z.string(),
            setId: z.string().nullable(),
          }),
        )
        .mutation(({ ctx: { db, user }, input }) => openSession(db, user.id, input)),

      endSession: userProcedure
        .input(z.object({ sessionId: z.string() }))
        .mutation(({ ctx: { db, user }, input }) => endSession(db, user.id, input.sessionId)),
    }),
  }),
} satisfies Area;

/**
 * Call it after the write has succeeded, since it does not check that itself. Pass an empty
 * `created` when cards were only changed or moved.
 */
function noteFirstSteps(
  ctx: Context,
  userId: string,
  created: readonly Pick<NewCard, 'createdBy'>[],
  setIds: readonly string[],
) {
  // A card by AI that the user has edited still counts as one by AI. Whatever else there is,
  // `platform` included, counts as not by AI.
  const isByAi = ({ createdBy: { type } }: Pick<NewCard, 'createdBy'>) =>
    type === 'ai' || type === 'ai-user-edited';
  // The steps do not exclude each other: a batch with one card by hand and one by AI, put into a
  // set, completes all three.
  if (created.some((card) => !isByAi(card))) completeFirstStep(ctx, userId, 'create-first-flashcard');
  if (created.some(isByAi)) completeFirstStep(ctx, userId, 'create-first-ai-flashcards');
  if (setIds.length > 0) completeFirstStep(ctx, userId, 'fill-first-flashcard-set');
}
