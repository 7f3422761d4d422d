import { aiFlashcardGenerationInputSchema } from '@veltrana/shared/flashcards/generated';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';
import { writeCards } from './generator';

let backend: TestBackend;
let api: Browser['api'];
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  backend.switches.aiAnswerMs = 0;
  ({ api } = await signIn(backend, LENA));
});
afterAll(() => backend.stop());

test.each([
  [
    'Eine Sache ist jeder körperliche Gegenstand.',
    { question: '<p>Was ist eine Sache?</p>', answer: '<p>Jeder körperliche Gegenstand</p>' },
  ],
  [
    'Unter Gewahrsam versteht man die tatsächliche Sachherrschaft.',
    {
      question: '<p>Was versteht man unter Gewahrsam?</p>',
      answer: '<p>Die tatsächliche Sachherrschaft</p>',
    },
  ],
  [
    'Der Käufer kann zurücktreten, wenn die Frist <erfolglos> abgelaufen ist.',
    {
      clozeDeletion:
        '<p>Der Käufer kann zurücktreten, wenn <span data-cloze-id="1">die Frist &#60;erfolglos&#62; abgelaufen ist</span>.</p>',
    },
  ],
  [
    'Die Anfechtung wirkt nach § 142 Abs. 1 BGB zurück.',
    {
      clozeDeletion:
        '<p>Die Anfechtung wirkt nach <span data-cloze-id="1">§ 142 Abs. 1 BGB</span> zurück.</p>',
    },
  ],
])('%s', (sentence, card) => expect(writeCards(`Aus dem Gesetz. ${sentence}`)).toMatchObject([card]));

test('there are at most as many cards as somebody wants, and none about cooking', async () => {
  const law = 'Eine Sache ist ein Gegenstand nach § 90 BGB. Besitz ist die tatsächliche Gewalt.';
  const generate = (content: string, maximumAmountOfCards: number | null = null) =>
    api.ai.generateAiFlashcards.query({ content, maximumAmountOfCards });
  expect(await generate(law)).toHaveLength(2);
  expect(await generate(law, 1)).toHaveLength(1);
  await expect(generate('Eine Suppe ist ein Gericht, das man löffelt.')).rejects.toMatchObject({
    data: { clientError: { identifier: 'no-ai-flashcards-generated' } },
  });

  backend.switches.failsNextAiAnswer = true;
  await expect(generate(law)).rejects.toMatchObject({ data: { httpStatus: 500 } });
  expect(await generate(law)).toHaveLength(2);
});

test.each([
  [24, false],
  [25, true],
  [100_000, true],
  [100_001, false],
])('a text of %i characters fits: %s', (length, fits) => {
  const input = { content: 'a'.repeat(length), maximumAmountOfCards: null };
  expect(aiFlashcardGenerationInputSchema.safeParse(input).success).toBe(fits);
});
