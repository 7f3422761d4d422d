/*
 * Turns a request of the dialog into the form's first values, and the form's values into a checked
 * question. Topics pass through `keepKnownTopics` on both ways, when a question is opened for
 * editing and again at validation, since the known topics may have loaded in between.
 */
import { type AskedQuestion, askQuestionSchema, MAX_TOPICS } from '@veltrana/shared/forum/askQuestion';
import type { QuestionFields } from '@veltrana/shared/forum/questionFields';
import { z } from 'zod';

import type { AskQuestionRequest } from '@/stores/askQuestionDialog.store';

/** What the form holds, also for the forum that isn't chosen. */
export type AskQuestionValues = Omit<QuestionFields, 'subfieldsIds'> & { subfieldId: string | null };

/** Leaves out topics that the library no longer has. */
export type KeepKnownTopics = (topicsIds: readonly string[]) => string[];

export function askQuestionDefaults(
  request: AskQuestionRequest,
  university: string | null,
  keepKnownTopics: KeepKnownTopics,
): AskQuestionValues {
  if (request.mode === 'edit') {
    const { audience, legalFieldId, subfieldsIds, text, title, topicsIds } = request.question;
    // The form has room for one subfield: the first of the list is taken, and an empty list gives
    // null.
    const [subfieldId = null] = subfieldsIds;
    return { audience, legalFieldId, subfieldId, topicsIds: keepKnownTopics(topicsIds), title, text };
  }
  // A preset for the university's forum holds only for somebody who has a university; otherwise
  // the question starts in the forum for everybody. An edited question keeps its audience.
  const { audience, legalFieldId = null } = request.preset;
  return {
    audience: university ? audience : 'legal_field',
    legalFieldId,
    subfieldId: null,
    topicsIds: [],
    title: '',
    text: '',
  };
}

/**
 * `custom` without a check accepts any value, so the shared schema does all the checking. The
 * filter must run before it: of four topics with one outdated, three reach the limit's check and
 * pass.
 */
export function askQuestionFormSchema(keepKnownTopics: KeepKnownTopics) {
  return z
    .custom<AskQuestionValues>()
    .transform((values) => ({ ...values, topicsIds: keepKnownTopics(values.topicsIds) }))
    .pipe(askQuestionSchema as z.ZodType<AskedQuestion, AskQuestionValues>);
}

/** Questions from before the limit may have more topics than a form takes. */
export function excessTopicsMessage(topicsCount: number) {
  // Five topics give 2 and the text "Entferne 2"; four give 1, which is written as "eins"; three
  // give 0 and no message.
  const excess = topicsCount - MAX_TOPICS;
  if (excess <= 0) return undefined;
  return `Du kannst höchstens ${MAX_TOPICS} Themen auswählen. Entferne ${excess === 1 ? 'eins' : excess}, bevor du speicherst.`;
}
