import { gamesIn } from '@veltrana/shared/cases/games';

import { readCase } from './library';
import { readRuling } from './rulings';

/** The ids of the games in the text of a case or ruling. */
export function gamesOf(contentId: string) {
  const content = readCase(contentId, '') ?? readRuling(contentId, '');
  return gamesIn(content?.fullTextTasks).map(({ id }) => id);
}
