/*
 * Keeps those games of a learning path that can be played and reports the rest. A game of a known
 * type goes through the schema of that type and, if it passes, through isPlayable; the paths of
 * its faults decide whether it stays. The schemas just judge: what comes back are the games as
 * they were passed in.
 */
import type { GameEntry, GameTypeName } from '@veltrana/shared/cases/games';
import { z } from 'zod';

import { isPlayable } from '@/lib/cases/caseFlow';
import { reportError } from '@/lib/logger';

/**
 * Lives as long as the module, so validating the same unit again doesn't repeat a report.
 */
const reported = new Set<string>();

/** Leaves out what an editor left unfinished: a question that can't be answered would hold up the whole path. */
export function validateLearningPathGames<Game extends GameEntry>(games: readonly Game[], unitTitle: string) {
  return games.filter((game) => {
    const invalidPaths = findFaults(game);
    if (invalidPaths) reportOnce(game, unitTitle, invalidPaths);
    return !invalidPaths;
  });
}

/** Where the record is at fault, if it is. */
function findFaults(game: GameEntry): string[] | undefined {
  if (!(game.__typename in GAME_SCHEMAS)) return; // of a kind that came after this build
  const result = GAME_SCHEMAS[game.__typename].safeParse(game);
  if (!result.success) return result.error.issues.map(({ path }) => path.join('.'));
  // The shape is right here, but a game may still be unplayable, such as an ordering game with
  // orderRequired false. The path then names the whole game.
  return isPlayable(game) ? undefined : ['game'];
}

function reportOnce({ __typename, id }: GameEntry, unitTitle: string, invalidPaths: string[]) {
  // The unit title belongs to the key: one game in two units is reported for both.
  const key = JSON.stringify([unitTitle, __typename, id]);
  if (reported.has(key)) return;
  reported.add(key);
  reportError(new Error('Learning path game failed validation'), {
    operation: 'learningPath.validateGames',
    contentType: __typename,
    contentId: id || 'unknown',
    invalidPaths,
  });
}

const question = { id: z.string(), question: z.string() };
const options = z.array(z.object({ label: z.string(), correctAnswer: z.boolean() })).min(1);
const text = z.object({ json: z.object({ content: z.array(z.looseObject({})).min(1) }) });

/**
 * The type asks for a schema per known game type, so a new name in GameTypeName doesn't compile
 * without one.
 */
const GAME_SCHEMAS: Readonly<Record<GameTypeName, z.ZodType>> = {
  CardSelectionGame: z.object({ ...question, game: z.object({ options }) }),
  DragNDropGame: z.object({ ...question, game: z.object({ options, orderRequired: z.boolean() }) }),
  DragNDropGameV2: z
    .object({
      ...question,
      categories: z.array(z.object({ options: z.array(z.object({ text: z.string() })) })).min(1),
      wrongOptions: z.array(z.unknown()).nullish(),
    })
    .refine(
      ({ categories, wrongOptions }) =>
        Boolean(wrongOptions?.length) || categories.some((category) => category.options.length > 0),
      { path: ['categories'] },
    ),
  FillInGapsGame: z.object({ ...question, fillGameParagraph: text }),
  GutachtenstilGame: z.object({
    id: z.string(),
    title: z.string().min(1),
    task: z.string().min(1),
    facts: text,
    solution: text,
  }),
};
