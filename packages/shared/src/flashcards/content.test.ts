import { expect, test } from 'vitest';

import { FLASHCARD_VALIDATION_MESSAGES, flashcardContentSchema } from './content';

const { EMPTY_TEXT, NO_CLOZE_DELETION, NO_VISIBLE_TEXT } = FLASHCARD_VALIDATION_MESSAGES;

const question = (html: string) => ({ type: 'standard', question: html, answer: '<p>Ja</p>' });
const cloze = (clozeDeletion: string) => ({ type: 'clozeDeletion', clozeDeletion, additionalInfo: '' });
const step = (title: string, notes?: string[]) => ({
  type: 'schema',
  title: 'Anspruch',
  steps: [{ title: '<p>A</p>', subSteps: [{ title, notes }] }],
});

test.each<[string, object, string[]]>([
  ['text', question('<p>Was?</p>'), []],
  ['only a picture', question('<img src="https://bilder.beispiel.de/a.png">'), []],
  ['a picture without address', question('<img src=" ">'), [NO_VISIBLE_TEXT]],
  ['blanks', question('<p>&nbsp; </p><p></p>'), [NO_VISIBLE_TEXT]],
  ['nothing', question(''), [EMPTY_TEXT, NO_VISIBLE_TEXT]],
  ['a gap', cloze('<p><span data-cloze-id="1">Frist</span></p>'), []],
  ['no gap', cloze('<p>Frist</p>'), [NO_CLOZE_DELETION]],
  ['an empty cloze text', cloze(''), [NO_VISIBLE_TEXT, NO_VISIBLE_TEXT, NO_CLOZE_DELETION]],
  ['steps of blocks', step('<ul><li><p>Frist</p></li></ul>', ['<h2 class="a">Beachte</h2>']), []],
  ['a step without markup', step('Frist'), ['Schritt-Titel erforderlich']],
  ['a step behind a blank', step(' <p>Frist</p>'), ['Schritt-Titel erforderlich']],
  ['a step in another element', step('<pre>Frist</pre>'), ['Schritt-Titel erforderlich']],
  ['an empty note', step('<p>Frist</p>', ['']), ['Anmerkung erforderlich', NO_VISIBLE_TEXT]],
  [
    'blanks for a title, and no steps',
    { type: 'schema', title: ' ', steps: [] },
    ['Titel erforderlich', 'Mindestens ein Prüfungsschritt erforderlich'],
  ],
])('%s', (_card, content, messages) => {
  const { error } = flashcardContentSchema.safeParse(content);
  expect(error?.issues.map(({ message }) => message) ?? []).toEqual(messages);
});

test('an opinion is plain unless it says otherwise', () => {
  const opinions = [{ title: 'h.M.', content: '<p>Ja</p>' }];
  const problem = flashcardContentSchema.parse({ type: 'problem', problem: 'Strittig?', opinions });
  expect(problem).toMatchObject({ opinions: [{ highlight: false }] });
});
