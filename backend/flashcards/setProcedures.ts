/*
 * Answers the tRPC calls about a student's flashcard sets. The input schemas run before the
 * handlers, which take the user id from the context and not from the input. Reads mostly load the
 * user's sets into memory and narrow them there, adding card counts where an overview needs them.
 * Writes go to setWrites; the bulk ones first turn the selection into ids and then change those,
 * both inside one transaction.
 */
import { idSchema } from '@veltrana/shared/common.validation';
import { dueCardsScopeSchema } from '@veltrana/shared/flashcards/getDueCards.schema';
import {
  bulkSelectionPayloadSchema,
  flashcardDeletionStateSchema,
  flashcardsSetSortKeySchema,
  flashcardsSetUpsertInputSchema,
} from '@veltrana/shared/flashcards/inputs';
import type { FlashcardsSetStatistics } from '@veltrana/shared/flashcards/records';
import { z } from 'zod';

import { refusal } from '../clientErrors';
import { userProcedure } from '../trpc';
import { cardProcedure } from './cardImages';
import { findDueCards, readStatistics } from './cards';
import { pageOf, searchInput } from './searchPages';
import { ancestorsOf, listSets, matchesSetFilter, readLivingSets, readSets, toOverviewItems } from './sets';
import {
  createSet,
  deleteSets,
  moveSet,
  moveSetsToTrash,
  restoreSets,
  selectSetIds,
  toggleStar,
  updateSet,
} from './setWrites';

export const setProcedures = {
  getAll: userProcedure.query(({ ctx: { db, user } }) => readLivingSets(db, user.id)),

  getAllStarred: userProcedure.query(({ ctx: { db, user } }) =>
    readLivingSets(db, user.id).filter(({ isStarred }) => isStarred),
  ),

  getAllForOverview: userProcedure
    .input(
      z.object({
        cursor: z.number().int().min(0).nullish(),
        filter: z.object({
          deletionState: flashcardDeletionStateSchema,
          search: z.string(),
          shouldOnlyGetSetsWithDueCards: z.boolean(),
          tagsIds: z.array(idSchema),
        }),
        sortBy: flashcardsSetSortKeySchema,
      }),
    )
    .query(({ ctx: { db, user }, input }) => listSets(db, user.id, input)),

  /** In the order of the ids; those that are gone are left out. */
  getByIdsForOverview: userProcedure
    .input(z.object({ ids: z.array(idSchema) }))
    .query(({ ctx: { db, user }, input }) => {
      // The map is built once, so the order of the ids decides the order of the result. An unknown
      // id becomes an empty array, which flatMap drops: of b, x, a with x gone, b and a remain.
      const sets = new Map(readLivingSets(db, user.id).map((set) => [set.id, set]));
      return toOverviewItems(
        db,
        user.id,
        input.ids.flatMap((id) => sets.get(id) ?? []),
      );
    }),

  getOverviewItemById: userProcedure
    .input(z.object({ id: idSchema, setDeletionState: flashcardDeletionStateSchema }))
    .query(({ ctx: { db, user }, input }) => {
      // The ancestors are later looked up in this filtered list too. A trashed set whose parent is
      // still living therefore shows no ancestors.
      const sets = readSets(db, user.id).filter(matchesSetFilter({ deletionState: input.setDeletionState }));
      const set = sets.find(({ id }) => id === input.id);
      if (!set) return null;
      // toOverviewItems gives one item for each set it gets, so the first item exists here even
      // when the set holds no cards.
      const [item] = toOverviewItems(db, user.id, [set]);
      return { ...item!, ancestors: namesOf(ancestorsOf(sets, set)) };
    }),

  getDetailsById: userProcedure.input(z.object({ id: idSchema })).query(({ ctx: { db, user }, input }) => {
    // Sets in the trash are left out before the lookup, so for them the answer is null, as it is
    // for an unknown id.
    const sets = readLivingSets(db, user.id);
    const set = sets.find(({ id }) => id === input.id);
    return set ? { ...set, ancestors: namesOf(ancestorsOf(sets, set)) } : null;
  }),

  getTotalCount: userProcedure
    .input(z.object({ deletionState: flashcardDeletionStateSchema }))
    .query(({ ctx: { db, user }, input }) => ({
      totalCount: readSets(db, user.id).filter(matchesSetFilter(input)).length,
    })),

  getStatistics: userProcedure
    .input(z.object({ setId: idSchema }))
    .query(({ ctx: { db, user }, input: { setId } }): FlashcardsSetStatistics => ({
      includingSubsets: readStatistics(db, user.id, {
        deletionState: 'notDeleted',
        includeDescendants: true,
        setId,
      }),
    })),

  getAllForMultiSelectWithSearch: userProcedure
    .input(searchInput)
    .query(({ ctx: { db, user }, input }) => pageOf(readLivingSets(db, user.id), input)),

  getDueCards: cardProcedure.input(dueCardsScopeSchema).query(({ ctx: { db, user }, input }) => {
    // This scope names no set, so there is nothing to look up before the cards are read.
    if (input.type === 'all') return findDueCards(db, user.id, {});
    // A set that is missing, in the trash or owned by somebody else ends in the same refusal, and
    // not in an empty list of cards.
    if (!readLivingSets(db, user.id).some(({ id }) => id === input.setId)) throw refusal('not-found');
    return findDueCards(db, user.id, input);
  }),

  upsert: userProcedure
    .input(flashcardsSetUpsertInputSchema)
    .mutation(({ ctx: { db, user }, input }) =>
      input.id ? updateSet(db, user.id, input.id, input) : createSet(db, user.id, input),
    ),

  move: userProcedure
    .input(z.object({ id: idSchema, newParentId: idSchema.nullable() }))
    .mutation(({ ctx: { db, user }, input }) => moveSet(db, user.id, input.id, input.newParentId)),

  toggleIsStarred: userProcedure
    .input(z.object({ setId: idSchema, isStarred: z.boolean().optional() }))
    .mutation(({ ctx: { db, user }, input }) => toggleStar(db, user.id, input.setId, input.isStarred)),

  delete: userProcedure.input(bulkSelectionPayloadSchema).mutation(({ ctx: { db, user }, input }) => {
    // The ids are selected inside the transaction, so they match the state that the write then
    // changes. Cards and sets are stamped by separate statements, and a failure between them
    // undoes both. The call to transaction only wraps the function; the last pair of parentheses
    // runs it.
    db.transaction(() => moveSetsToTrash(db, user.id, selectSetIds(db, user.id, 'notDeleted', input)))();
  }),
  restore: userProcedure.input(bulkSelectionPayloadSchema).mutation(({ ctx: { db, user }, input }) => {
    // Only sets in the trash can be selected here. The last step of restoreSets looks at which
    // parents are still deleted, so it relies on the updates before it.
    db.transaction(() => restoreSets(db, user.id, selectSetIds(db, user.id, 'deleted', input)))();
  }),
  deletePermanent: userProcedure
    .input(bulkSelectionPayloadSchema)
    .mutation(({ ctx: { db, user }, input }) => {
      // A set has to be in the trash before it can be deleted for good; ids of living sets are
      // passed over.
      db.transaction(() => deleteSets(db, user.id, selectSetIds(db, user.id, 'deleted', input)))();
    }),
};

/**
 * Handlers use this constant above its definition, which works because they run only after the
 * module has loaded. It cuts ancestors down to id and name.
 */
const namesOf = (sets: readonly { id: string; name: string }[]) => sets.map(({ id, name }) => ({ id, name }));
