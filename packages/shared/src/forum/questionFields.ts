import type { AskedInLegalField, AskedQuestion } from './askQuestion';

/** What a question keeps of what its form has sent. It names every field: an edit leaves the others as they were. */
export type QuestionFields = Required<Omit<AskedInLegalField, 'audience' | 'legalFieldId' | 'subfieldId'>> & {
  audience: AskedQuestion['audience'];
  /** A main category of the library. */
  legalFieldId: string | null;
  /** Its legal areas. */
  subfieldsIds: string[];
};

export function questionFieldsOf(asked: AskedQuestion): QuestionFields {
  if (asked.audience === 'university') {
    return { ...asked, legalFieldId: null, subfieldsIds: [], topicsIds: [] };
  }
  const { subfieldId, ...fields } = asked;
  return { ...fields, subfieldsIds: subfieldId ? [subfieldId] : [] };
}
