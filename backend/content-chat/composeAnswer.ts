import type { ContentChatSource } from '@veltrana/shared/content-chat/contentChat';

import type { Passage } from './passages';

export type ChatAnswer = {
  /** With the labels of its sources in brackets. */
  text: string;
  sources: ContentChatSource[];
  notCovered: boolean;
};

/**
 * Answers a question from a content's own blocks: what people ask for by the buttons in the words of the text, all else
 * by the words that the question shares with it. `before` is the last question, which a short one may lean on.
 */
export function composeAnswer(passages: readonly Passage[], question: string, before = ''): ChatAnswer {
  const asked = question.toLowerCase();
  for (const [looks, answer] of INTENTS) {
    const text = looks.test(asked) && answer(passages);
    if (text) return cite(passages, text);
  }
  const text = answerByWords(passages, question) ?? answerByWords(passages, `${before} ${question}`);
  if (text) return cite(passages, text);
  return {
    text: 'Dazu steht hier nichts. Frag am besten nach einem Begriff, der im Text vorkommt.',
    sources: [],
    notCovered: true,
  };
}

const INTENTS: [looks: RegExp, answer: (passages: readonly Passage[]) => string | undefined][] = [
  [/worum geht/, (passages) => quoteAll(passages.slice(0, 2))],
  [/zusammen|überblick/, summarise],
  [/beispiel/, (passages) => fromBox(passages, 'example', 'Im Text steht dieses Beispiel:')],
  [/begriff|definition/, (passages) => fromBox(passages, 'definition', 'Der Text erklärt ihn so:')],
  [/anspruchsgrundlage/, listClaims],
];

/** The first sentence under each heading. */
function summarise(passages: readonly Passage[]) {
  const openings = passages.filter(
    ({ calloutType, heading }, index) =>
      calloutType === null && heading !== null && heading !== passages[index - 1]?.heading,
  );
  const [first] = passages;
  if (!first || openings.length === 0) return;
  const points = openings.slice(0, 5).map((passage) => `- **${passage.heading}:** ${quote(passage, 1)}`);
  return `${quote(first, 1)}\n\nDas Wichtigste der Reihe nach:\n${points.join('\n')}`;
}

function fromBox(passages: readonly Passage[], calloutType: string, opening: string) {
  const found = passages.find((passage) => passage.calloutType === calloutType);
  return found && `${opening}\n\n${quote(found, 4)}`;
}

function listClaims(passages: readonly Passage[]) {
  const claims = passages.filter(({ text }) => /Anspruch|Recht.*§|nach §/.test(text)).slice(0, 3);
  return claims.length > 0
    ? `Auf diese Vorschriften kommt es an:\n${claims.map((passage) => `- ${quote(passage, 1)}`).join('\n')}`
    : undefined;
}

const COMMON_WORDS = new Set(
  'aber alle also auch beim dann dass dein deine denn dies diese diesem dieser doch eine einem einen einer erklär erkläre etwa genau gibt haben hier ich kann kannst mein mich muss nach nicht noch oder sein sich sind über und vom von wann warum wenn werden wie wieso wird wofür zum zur'.split(
    ' ',
  ),
);

/** What shares most words with the question, in the order of the text. */
function answerByWords(passages: readonly Passage[], question: string) {
  const stems = (question.toLowerCase().match(/\p{L}{4,}|\d{2,}/gu) ?? [])
    .filter((word) => !COMMON_WORDS.has(word))
    .map((word) => word.slice(0, 7)); // "Fristsetzungen" finds "Fristsetzung"
  const countIn = (text: string) => stems.filter((stem) => text.toLowerCase().includes(stem)).length;

  const sentences = passages.flatMap((passage) =>
    passage.text.split(SENTENCE_END).map((sentence) => ({ label: passage.label, sentence })),
  );
  const counts = sentences.map(({ sentence }) => countIn(sentence));
  const best = Math.max(...counts);
  if (best === 0) return;
  return sentences
    .filter((_, index) => counts[index] === best)
    .slice(0, 3)
    .map(({ label, sentence }) => `${sentence} [${label}]`)
    .join('\n\n');
}

function quoteAll(passages: readonly Passage[]) {
  return passages.map((passage) => quote(passage)).join('\n\n');
}

/** Its first sentences, with its label. */
function quote({ label, text }: Passage, sentenceCount = 2) {
  return `${text.split(SENTENCE_END).slice(0, sentenceCount).join(' ')} [${label}]`;
}

/** Not after "Abs." or "S.": a new sentence begins with a capital letter, and the last one ended with a word. */
const SENTENCE_END = /(?<=\p{Ll}{3}[.:?]) (?=\p{Lu})/u;

function cite(passages: readonly Passage[], text: string): ChatAnswer {
  const sources = passages
    .filter(({ label }) => text.includes(`[${label}]`))
    .map(({ blockId, label, part, text: excerpt }) => ({ blockId, excerpt, label, part }));
  return { text, sources, notCovered: false };
}
