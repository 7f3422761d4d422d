import { type Database, readValues } from '../database';

/**
 * Each set with itself and every set inside it, as `setTree (root, member)`. A living set does not hold what lies in
 * the trash. For `with recursive`. Sets go by their row numbers here, which are compared much faster than ids.
 */
export const SET_TREE = `
  setTree (root, member) as (
    select rowid, rowid from flashcardSet where userId = @userId
    union all
    select root, child.rowid
    from setTree
      join flashcardSet as parent on parent.rowid = member
      join flashcardSet as child on child.parentId = parent.id
        and (child.deletedAt is null) = (parent.deletedAt is null)
  )`;

/** A set and all sets inside it. */
export function findSetWithSubsets(db: Database, userId: string, setId: string) {
  return readValues<string>(
    db,
    `with recursive ${SET_TREE}
       select part.id from setTree
         join flashcardSet as whole on whole.rowid = root
         join flashcardSet as part on part.rowid = member
       where whole.id = @setId`,
    { userId, setId },
  );
}
