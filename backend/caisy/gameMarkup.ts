import type { GameCategoryOption, GameEntry } from '@veltrana/shared/cases/games';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

export type GameMarkup = {
  id: string;
  /** What stands behind `::: spiel`. */
  question: string;
  body: string;
};

type ReadText = (name: string, markup: string) => ContentRichText;

/** Under this heading stands what belongs into no category. */
const NOWHERE = '–';

/**
 * A game as editors type it. What it holds says which kind it is:
 *
 *     - [x] richtig          1. zuerst          # Kategorie          Text mit einer {{Lücke; Leerstelle}}
 *     - [ ] falsch           2. danach          - Option
 *
 * A game that begins with `# Aufgabe` asks for an expert opinion; its facts and model solution stand below the headings
 * `# Sachverhalt` and `# Musterlösung`, and what it is about stands in place of the question.
 *
 * Lines that begin with `>` are the note that appears once the answer is checked.
 */
export function readGame({ id, question, body }: GameMarkup, readText: ReadText): GameEntry {
  const lines = body.split('\n');
  const notes = lines.filter((line) => line.startsWith('> ')).map((line) => line.slice(2));
  const task = lines.filter((line) => !line.startsWith('> '));
  const game = {
    id,
    question,
    helpNote: notes.length > 0 ? readText(`${id}-hinweis`, notes.join('\n')) : null,
  };
  const optionsAfter = (marker: RegExp, isCorrect: (line: string) => boolean) =>
    task.map((line) => {
      const label = line.replace(marker, '');
      return { id: uuidFromKey(`${id}:${label}`), label, correctAnswer: isCorrect(line) };
    });

  if (body.startsWith('- [')) {
    const options = optionsAfter(/^- \[.\] /, (line) => line.startsWith('- [x]'));
    return { ...game, __typename: 'CardSelectionGame', game: { options } };
  }
  if (body.startsWith('1. ')) {
    const options = optionsAfter(/^\d\. /, () => true);
    return { ...game, __typename: 'DragNDropGame', game: { options, orderRequired: true } };
  }
  if (body.startsWith('# Aufgabe')) {
    const [, assignment = '', facts = '', solution = ''] = task.join('\n').split(/^# .+\n/m);
    return {
      ...game,
      __typename: 'GutachtenstilGame',
      question: null,
      title: question,
      task: assignment.trim(),
      facts: readText(`${id}-sachverhalt`, facts),
      solution: readText(`${id}-musterloesung`, solution),
    };
  }
  if (body.startsWith('# ')) {
    const categories = readCategories(id, task);
    return {
      ...game,
      __typename: 'DragNDropGameV2',
      categories: categories.filter(({ title }) => title !== NOWHERE),
      wrongOptions: categories.find(({ title }) => title === NOWHERE)?.options ?? [],
    };
  }
  return { ...game, __typename: 'FillInGapsGame', fillGameParagraph: readText(id, task.join('\n')) };
}

function readCategories(gameId: string, lines: readonly string[]) {
  const categories: { id: string; title: string; options: GameCategoryOption[] }[] = [];
  for (const line of lines) {
    const text = line.replace(/^[#-] /, '');
    const id = uuidFromKey(`${gameId}:${text}`);
    if (line.startsWith('# ')) categories.push({ id, title: text, options: [] });
    else categories.at(-1)?.options.push({ id, text });
  }
  return categories;
}
