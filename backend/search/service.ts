import type { PersonalIndex } from './personalIndex';

/** What the stand-in for the search service remembers while the backend runs. */
export type SearchService = {
  /** Answers nobody. */
  isDown: boolean;
  /** Tokens of an older generation have lost their force. */
  tokenGeneration: number;
  /** By user: what they may find. */
  indexes: Map<string, PersonalIndex>;
};

export function createSearchService(): SearchService {
  return { isDown: false, tokenGeneration: 0, indexes: new Map() };
}
