/*
 * Compares a solution with the model solution by shared words and words the outcome as feedback in
 * German. The model solution is cut into points by its headings, and each point looks for the
 * sentence of the solution that fits it best. Points with such a sentence become strengths, the
 * others become gaps, and sentences in judgement style are listed apart from both. The same input
 * gives the same feedback, and nothing is stored here.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import type { LlmFeedbackResponse } from '@veltrana/shared/cases/proofreading';
import { solutionPlainText } from '@veltrana/shared/cases/solutionPlainText';
import type { ContentRichText } from '@veltrana/shared/library/records';

import { textOf } from '../caisy/searchDocuments';
import { JUDGEMENT_STYLE, sentencesOf, shorten, subjectWordsOf } from './opinionText';

/** Stands in for the model: looks in somebody's solution for what the model solution examines, point by point. */
export function proofread(solution: string, modelSolution: ContentRichText | null | undefined) {
  // Plain text first, so that markup neither splits sentences nor counts as words.
  const sentences = sentencesOf(solutionPlainText(solution)).map(({ text }) => text);
  // The title counts towards the match too, so a sentence may fit a point by words from its
  // heading alone.
  const points = examinationPointsOf(modelSolution).map((point) => ({
    ...point,
    evidence: bestMatch(sentences, subjectWordsOf(`${point.title} ${point.text}`)),
  }));
  const found = points.filter(({ evidence }) => evidence !== undefined);
  // The pattern is used again with exec below. It must not carry the global flag, or its lastIndex
  // would leak from one sentence into the next.
  const judgements = sentences.filter((sentence) => JUDGEMENT_STYLE.test(sentence));

  // Without a model solution there are no points, and the sentence reads "0 von 0".
  return {
    gesamteindruck: `Du gehst auf ${found.length} von ${points.length} Prüfungspunkten der Musterlösung ein. ${
      judgements.length > 0
        ? 'An manchen Stellen begründest du im Urteilsstil; im Gutachten stehen die Gründe vor dem Ergebnis.'
        : 'Deine Gründe stehen durchgehend vor dem Ergebnis, wie es ins Gutachten gehört.'
    }`,
    staerken: found.map(({ evidence = '', title }) => ({
      pruefungspunkt: title,
      positiveBewertung: `Du sprichst den Punkt an: „${shorten(evidence, 160)}“`,
    })),
    inhaltlicheUndArgumentativeFehler: points
      .filter(({ evidence }) => evidence === undefined)
      .map(({ text, title }) => ({
        pruefungspunkt: title,
        beschreibung: 'Dieser Punkt fehlt in deiner Lösung.',
        erklaerungWarumFalsch: 'Ohne ihn bleibt offen, ob dein Ergebnis trägt.',
        verbesserungsvorschlag: shorten(text, 240),
      })),
    stilistischeUngenauigkeiten: judgements.map((sentence) => ({
      pruefungspunkt: shorten(sentence, 60),
      beschreibung: 'Der Satz nennt das Ergebnis vor seiner Begründung.',
      wasFehlt: 'Eine Frage, auf die das Ergebnis antwortet.',
      verbesserungsvorschlag: `Beginne mit „Fraglich ist, ob …“ und ende mit „Somit …“ statt mit „${JUDGEMENT_STYLE.exec(sentence)?.[0]}“.`,
    })),
  } satisfies LlmFeedbackResponse;
}

/** The headings under which something is examined, with what stands there. */
function examinationPointsOf(solution: ContentRichText | null | undefined) {
  // Heading A, paragraph p, heading B, heading C, paragraph q give A with p and C with q. B is
  // dropped because nothing stands below it, and so is any text before the first heading.
  const points: { title: string; text: string }[] = [];
  const json = solution?.json as CaisyRichTextNode | undefined;
  for (const node of json?.content ?? []) {
    // Each node is wrapped in a document of its own to get its text alone; the connections of the
    // whole solution go along with it.
    const text = textOf({ json: { type: 'doc', content: [node] }, connections: solution?.connections });
    const last = points.at(-1);
    if (node.type === 'heading') points.push({ title: text, text: '' });
    else if (last) last.text = `${last.text} ${text}`.trim();
  }
  return points.filter(({ text }) => text !== '');
}

/** The sentence that shares most words with a point, if it shares more than one. */
function bestMatch(sentences: readonly string[], words: ReadonlySet<string>) {
  // Words are held in sets, so a word repeated within a sentence counts once. The sort is stable:
  // of two sentences with equal counts the earlier one wins.
  const ranked = sentences
    .map((sentence) => ({
      sentence,
      shared: [...subjectWordsOf(sentence)].filter((word) => words.has(word)).length,
    }))
    .sort((a, b) => b.shared - a.shared);
  // With no sentences at all, ranked[0] is undefined. One shared word is not enough, two are.
  return ranked[0] && ranked[0].shared > 1 ? ranked[0].sentence : undefined;
}
