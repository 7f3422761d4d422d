import type { Database } from '../database';
import { findProfile } from '../users/profile';
import { rolesOf } from '../users/roles';

/** Who reads, and what they may see: a university's forum is closed to everybody but its students and staff. */
export type Viewer = { userId: string; university: string | null; isStaff: boolean };

export function viewerOf(db: Database, userId: string): Viewer {
  return {
    userId,
    university: findProfile(db, userId).university,
    isStaff: rolesOf(db, userId).includes('forum-veltrana-authority'),
  };
}
