import type { GutachtenstilSection } from '@veltrana/shared/cases/gutachtenstil';

export type Sentence = { start: number; end: number; text: string };

const SEGMENTER = new Intl.Segmenter('de', { granularity: 'sentence' });

/** The sentences of a text with their places in it, without the blanks around them. */
export function sentencesOf(text: string): Sentence[] {
  const sentences: Sentence[] = [];
  let isUnfinished = false;
  for (const { index, segment } of SEGMENTER.segment(text)) {
    const trimmed = segment.trim();
    if (!trimmed) continue;
    const start = index + segment.indexOf(trimmed);
    const last = sentences.at(-1);
    if (last && (isUnfinished || GOES_ON.test(trimmed))) {
      last.end = start + trimmed.length;
      last.text = text.slice(last.start, last.end);
    } else {
      sentences.push({ start, end: start + trimmed.length, text: trimmed });
    }
    isUnfinished = ENDS_WITH_ABBREVIATION.test(trimmed);
  }
  return sentences;
}

/** "§ 929 S. 1 BGB" is one sentence, and so is "gem. Art. 8 GG". */
const GOES_ON = /^[\da-zäöüß,;)]/;
const ENDS_WITH_ABBREVIATION = /\b(?:Abs|Alt|Art|bzw|gem|Hs|i\.V\.m|Nr|Var|vgl|z\.B)\.$/i;

/** Which step of an expert opinion a sentence takes, by the words that give it away. */
export function sectionOf(sentence: string): GutachtenstilSection {
  return SIGNS.find(([, sign]) => sign.test(sentence))?.[0] ?? 'sonstiges';
}

const SIGNS: readonly [GutachtenstilSection, RegExp][] = [
  ['ergebnis', /\b(?:also|daher|damit|demnach|folglich|im Ergebnis|mithin|somit)\b/i],
  ['obersatz', /könnte|müsste|fraglich|zu prüfen/i],
  ['subsumtion', /\b(?:hier|vorliegend|laut Sachverhalt|im vorliegenden Fall)\b/i],
  ['definition', /\b(?:bedeutet|versteht man|liegt vor, wenn|ist|sind|setzt voraus)\b/i],
  ['subsumtion', /\b[A-ZÄÖÜ]\b/], // who is called by a letter only acts in the facts
];

/** Where reasons follow what they are to support, instead of leading to it. */
export const JUDGEMENT_STYLE = /\b(?:denn|weil)\b/i;

/** The words that carry a text's subject, shortened so that their endings don't matter. */
export function subjectWordsOf(text: string) {
  const words = text.toLowerCase().match(/[a-zäöüß]{5,}/g) ?? [];
  return new Set(words.filter((word) => !COMMON_WORDS.has(word)).map((word) => word.slice(0, 7)));
}

const COMMON_WORDS = new Set(
  'aber allerdings anspruch damit daher dazu diese dieser durch einen einer eines gegen haben hatte kann könnte müsste nicht oder sein seine sich sind somit sowie über werden wurde zwischen'.split(
    ' ',
  ),
);

export function shorten(text: string, length: number) {
  return text.length <= length ? text : `${text.slice(0, length).replace(/\s+\S*$/, '')} …`;
}
