import { gamesIn } from '@veltrana/shared/cases/games';

import { readUnitTest } from './learningPaths';
import { readCase } from './library';
import { readRuling } from './rulings';

/** The ids of the games in the text of a case, ruling or unit test. */
export function gamesOf(contentId: string) {
  const content = readCase(contentId, '') ?? readRuling(contentId, '') ?? readUnitTest(contentId, '');
  return gamesIn(content?.fullTextTasks).map(({ id }) => id);
}
