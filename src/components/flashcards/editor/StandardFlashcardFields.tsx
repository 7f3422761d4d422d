/*
 * Binds the question and the answer of a standard card to the form, with the remaining field props
 * taken from the card type table; in fullscreen the two are laid out as two columns.
 */
import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { CardTextField } from './CardTextField';
import { FieldColumns, type TypeFieldsProps } from './FieldColumns';

const { answer, question } = FLASHCARD_TYPE_TABLE.standard.fields;

export function StandardFlashcardFields({ form: { control }, isFullscreen }: TypeFieldsProps) {
  return (
    <FieldColumns areTwo={isFullscreen}>
      <CardTextField control={control} type="standard" name="content.question" autofocus {...question} />
      <CardTextField control={control} type="standard" name="content.answer" {...answer} />
    </FieldColumns>
  );
}
