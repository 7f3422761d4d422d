import type { Database } from '../database';

/**
 * Each set with itself and every set inside it, as `setTree (rootId, setId)`. A living set does not hold what lies in
 * the trash. For `with recursive`.
 */
export const SET_TREE = `
  setTree (rootId, setId) as (
    select id, id from flashcardSet where userId = @userId
    union all
    select setTree.rootId, child.id
    from setTree
      join flashcardSet as parent on parent.id = setTree.setId
      join flashcardSet as child on child.parentId = parent.id
        and (child.deletedAt is null) = (parent.deletedAt is null)
  )`;

/** A set and all sets inside it. */
export function findSetWithSubsets(db: Database, userId: string, setId: string) {
  return db
    .prepare<object, string>(`with recursive ${SET_TREE} select setId from setTree where rootId = @setId`)
    .pluck()
    .all({ userId, setId });
}
