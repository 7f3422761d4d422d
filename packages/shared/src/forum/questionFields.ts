import type { z } from 'zod';

import type { askQuestionSchema } from './askQuestion';

/** What a question keeps of what its form has sent. */
export function questionFieldsOf(asked: z.input<typeof askQuestionSchema>) {
  if (asked.audience === 'university') {
    return { ...asked, legalFieldId: null, subfieldsIds: [], topicsIds: [] };
  }
  const { subfieldId, ...fields } = asked;
  return { ...fields, subfieldsIds: subfieldId ? [subfieldId] : [] };
}
