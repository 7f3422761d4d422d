import type { Database } from '../database';

export function fillFlashcards(_db: Database, _userId: string) {
  return 0;
}
