import {
  countRichtextLength,
  RICHTEXT_MAX_LENGTH,
  RICHTEXT_VALIDATION_MESSAGES,
} from '@veltrana/rich-text/richtext-validator';
import { z } from 'zod';

import { idSchema } from '../common.validation';

export const MIN_LENGTH = 10;
export const MAX_TITLE_LENGTH = 150;
export const MAX_TOPICS = 3;

const TOO_SHORT = `Muss mindestens ${MIN_LENGTH} Zeichen enthalten`;
const NO_LEGAL_FIELD = 'Bitte wähle ein Rechtsgebiet aus';

const words = {
  title: z
    .string()
    .trim()
    .min(MIN_LENGTH, TOO_SHORT)
    .max(MAX_TITLE_LENGTH, `Darf höchstens ${MAX_TITLE_LENGTH} Zeichen enthalten`),
  text: z
    .string('Darf nicht leer sein')
    .max(RICHTEXT_MAX_LENGTH, { error: RICHTEXT_VALIDATION_MESSAGES['too-long'], abort: true })
    .refine((html) => countRichtextLength(html) >= MIN_LENGTH, TOO_SHORT),
};

/** A question as its form sends it. Of a question for a university nothing else is kept. */
export const askQuestionSchema = z.discriminatedUnion('audience', [
  z.object({
    audience: z.literal('legal_field'),
    ...words,
    legalFieldId: z.string(NO_LEGAL_FIELD).min(1, NO_LEGAL_FIELD),
    subfieldId: idSchema.nullish().transform((id) => id ?? null),
    topicsIds: z
      .array(idSchema)
      .max(MAX_TOPICS, `Du kannst höchstens ${MAX_TOPICS} Themen auswählen`)
      .transform((ids) => [...new Set(ids)]),
  }),
  z.object({ audience: z.literal('university'), ...words }),
]);
export type AskedQuestion = z.output<typeof askQuestionSchema>;
/** It has all that a question can have. */
export type AskedInLegalField = Extract<AskedQuestion, { audience: 'legal_field' }>;
