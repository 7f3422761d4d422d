import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { CardTextField } from './CardTextField';
import { FieldColumns, type TypeFieldsProps } from './FieldColumns';

const { answer, question } = FLASHCARD_TYPE_TABLE.standard.fields;

export function StandardFlashcardFields({ form: { control }, isFullscreen }: TypeFieldsProps) {
  return (
    <FieldColumns areTwo={isFullscreen}>
      <CardTextField
        control={control}
        type="standard"
        name="content.question"
        label={question.label}
        ariaLabel={question.label}
        placeholder={question.placeholder}
        autofocus
      />
      <CardTextField
        control={control}
        type="standard"
        name="content.answer"
        label={answer.label}
        ariaLabel={answer.label}
        placeholder={answer.placeholder}
      />
    </FieldColumns>
  );
}
