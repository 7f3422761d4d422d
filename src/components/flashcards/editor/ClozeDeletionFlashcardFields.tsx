import { TextCursorInput } from 'lucide-react';

import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { CardTextField } from './CardTextField';
import { FieldColumns, type TypeFieldsProps } from './FieldColumns';
import { FoldedTextField } from './FoldedTextField';

const { additionalInfo, clozeDeletion } = FLASHCARD_TYPE_TABLE.clozeDeletion.fields;

export function ClozeDeletionFlashcardFields({ form: { control }, isFullscreen }: TypeFieldsProps) {
  return (
    <FieldColumns areTwo={isFullscreen}>
      <CardTextField
        control={control}
        type="clozeDeletion"
        fieldName="clozeDeletion"
        name="content.clozeDeletion"
        {...clozeDeletion}
        instruction={
          <>
            Markiere Wörter und mach sie mit{' '}
            <TextCursorInput className="inline size-4" aria-label="„Lückentext erstellen/auswählen“" /> zu
            einer Lücke.
          </>
        }
        autofocus
      />
      <FoldedTextField
        control={control}
        type="clozeDeletion"
        name="content.additionalInfo"
        {...additionalInfo}
      />
    </FieldColumns>
  );
}
