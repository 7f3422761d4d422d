import { type Database, insert, readValues } from '../database';

/** By these names the page knows whose word has weight in forum and comments. */
export type ForumRole = 'forum-legal-authority' | 'forum-veltrana-authority' | 'forumMod';

export const roleTables = [
  `create table userRole (
    userId text not null references user (id) on delete cascade,
    identifier text not null,
    primary key (userId, identifier)
  )`,
];

export function giveRole(db: Database, userId: string, role: ForumRole) {
  insert(db, 'or ignore into userRole', { userId, identifier: role });
}

export function rolesOf(db: Database, userId: string) {
  return readValues<ForumRole>(
    db,
    'select identifier from userRole where userId = ? order by identifier',
    userId,
  );
}
