import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';

import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import {
  aiFlashcardGenerationInputSchema,
  type GeneratedFlashcard,
} from '@veltrana/shared/flashcards/generated';

import type { Area } from '../area';
import { sentencesOf } from '../cases/opinionText';
import { refusal } from '../clientErrors';
import { html } from '../html';
import { takeAiFailure } from '../switches/switches';
import { router, userProcedure } from '../trpc';

/** Makes flashcards from a text. */
export const ai = {
  procedures: router({
    generateAiFlashcards: userProcedure
      .input(aiFlashcardGenerationInputSchema)
      .query(async ({ ctx: { switches }, input, signal }): Promise<GeneratedFlashcard[]> => {
        const fails = takeAiFailure(switches);
        await wait(switches.aiAnswerMs, undefined, { signal });
        if (fails) throw refusal('internal-server-error');

        const cards = writeCards(input.content).slice(0, input.maximumAmountOfCards ?? MAX_CARDS);
        if (cards.length === 0) throw refusal('no-ai-flashcards-generated');
        return cards.map((content) => ({
          tempId: randomUUID(),
          content,
          model: { name: 'sentence-reader', provider: 'local' },
        }));
      }),
  }),
} satisfies Area;

const MAX_CARDS = 40;

/** Stands in for the model: asks for what the sentences of a legal text define, and hides what they depend on. */
export function writeCards(text: string): FlashcardContent[] {
  if (!LEGAL_TEXT.test(text)) return [];
  const cards = sentencesOf(text)
    .filter((sentence) => sentence.text.length <= MAX_SENTENCE_LENGTH)
    .flatMap((sentence) => writeCard(sentence.text.replaceAll(/\s+/g, ' ')) ?? []);
  return [...new Map(cards.map((card) => [JSON.stringify(card), card])).values()];
}

const LEGAL_TEXT =
  /§|\bArt\. ?\d|\b(?:BGB|StGB|GG|ZPO|StPO|HGB|VwGO)\b|recht|gesetz|anspruch|klage|vertrag|urteil/i;
const MAX_SENTENCE_LENGTH = 600;

function writeCard(sentence: string): FlashcardContent | undefined {
  for (const [pattern, question] of DEFINITIONS) {
    const { subject, answer } = pattern.exec(sentence)?.groups ?? {};
    if (subject && answer) return ask(question(withSmallArticle(subject)), answer);
  }
  const {
    before = '',
    hidden,
    after = '',
  } = (CONDITION.exec(sentence) ?? PROVISION.exec(sentence))?.groups ?? {};
  if (!hidden) return;
  const gap = html`<p>${before}<span data-cloze-id="1">${hidden}</span>${after}</p>`;
  return { type: 'clozeDeletion', clozeDeletion: gap.text };
}

const DEFINITIONS: readonly [RegExp, (subject: string) => string][] = [
  [
    /^Unter (?<subject>.{2,80}?) versteht man (?<answer>.+?)\.?$/,
    (subject) => `Was versteht man unter ${subject}?`,
  ],
  [
    /^(?<subject>.{2,80}?) liegt vor, (?<answer>(?:wenn|soweit|sobald) .+?)\.?$/,
    (subject) => `Wann liegt ${subject} vor?`,
  ],
  [/^(?<subject>.{2,80}?) setzt (?<answer>.+?) voraus\.?$/, (subject) => `Was setzt ${subject} voraus?`],
  [/^(?<subject>.{2,80}?) bedeutet,? (?<answer>.+?)\.?$/, (subject) => `Was bedeutet ${subject}?`],
  [
    /^(?<subject>[^,]{2,80}?) ist (?<answer>(?:das|der|die|eine?|jede[rs]?|was|wer) .+?)\.?$/,
    (subject) => `Was ist ${subject}?`,
  ],
  [
    /^(?<subject>[^,]{2,80}?) sind (?<answer>(?:alle|die|solche) .+?)\.?$/,
    (subject) => `Was sind ${subject}?`,
  ],
];

// Gaps hide what a rule depends on, or else the provision that it stands in.
const CONDITION = /^(?<before>.{10,}? (?:wenn|soweit|sofern|es sei denn,) )(?<hidden>.+?)(?<after>\.?)$/;
const PROVISION =
  /^(?<before>.*?)(?<hidden>(?:§§? ?|Art\. ?)\d[^,;()]{0,40}? (?:BGB|StGB|GG|ZPO|StPO|HGB|VwGO))(?<after>.*)$/;

const withSmallArticle = (subject: string) =>
  subject.replace(/^(?:Das|Der|Die|Eine?|Einem|Einer)\b/, (article) => article.toLowerCase());

const ask = (question: string, answer: string): FlashcardContent => ({
  type: 'standard',
  question: html`<p>${question}</p>`.text,
  answer: html`<p>${answer.charAt(0).toUpperCase() + answer.slice(1)}</p>`.text,
});
