import { gamesIn } from '@veltrana/shared/cases/games';

import { readUnitTest } from './learningPaths';
import { readCase } from './library';
import { readRuling } from './rulings';

/** The games in the text of a case, ruling or unit test. */
export function readGames(contentId: string) {
  const content = readCase(contentId) ?? readRuling(contentId) ?? readUnitTest(contentId);
  return gamesIn(content?.fullTextTasks);
}

/** Their ids. */
export function gamesOf(contentId: string) {
  return readGames(contentId).map(({ id }) => id);
}
