import { Field, FieldLabel, FieldTitle } from '@veltrana/design-system/field';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FlashcardType } from '@veltrana/shared/flashcards/content';
import { type ComponentType, useId } from 'react';
import { useWatch } from 'react-hook-form';

import { askToConfirm } from '@/lib/askToConfirm';
import { hasTypeContent } from '@/lib/flashcards/cardForm';
import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { FlashcardsSetsMultiSelect } from '../kit/FlashcardsSetsMultiSelect';
import { ClozeDeletionFlashcardFields } from './ClozeDeletionFlashcardFields';
import type { TypeFieldsProps } from './FieldColumns';
import { ProblemFlashcardFields } from './ProblemFlashcardFields';
import { SchemaFlashcardFields } from './schema/SchemaFlashcardFields';
import { StandardFlashcardFields } from './StandardFlashcardFields';
import { TagsMultiSelect } from './TagsMultiSelect';
import type { FlashcardUpsertFormApi } from './useUpsertFlashcardForm';

const TYPES = Object.keys(FLASHCARD_TYPE_TABLE) as FlashcardType[];

const TYPE_FIELDS: Record<FlashcardType, ComponentType<TypeFieldsProps>> = {
  standard: StandardFlashcardFields,
  clozeDeletion: ClozeDeletionFlashcardFields,
  problem: ProblemFlashcardFields,
  schema: SchemaFlashcardFields,
};

export function FlashcardUpsertFormFields({
  editorState: { flashcard, state },
  form,
  handleTypeChange,
  isFullscreen,
  isUpsertFlashcardInProgress,
  round,
  toggleSet,
  toggleTag,
}: FlashcardUpsertFormApi) {
  const id = useId();
  const { control } = form;
  const type = useWatch({ control, name: 'content.type' });
  const TypeFields = TYPE_FIELDS[type];

  async function chooseType(chosen: string) {
    const next = TYPES.find((candidate) => candidate === chosen);
    if (!next || next === type) return;
    // Asked of the form itself: the last letter may just have been typed.
    if (!hasTypeContent(form.getValues('content')) || (await askToConfirm(TYPE_QUESTION)))
      handleTypeChange(next);
  }

  return (
    // What would be typed while a card is saved would go with it when the form begins the next one.
    <form
      noValidate
      inert={isUpsertFlashcardInProgress}
      className="flex min-w-0 flex-col gap-6"
      onSubmit={(event) => event.preventDefault()}
    >
      <Field>
        <FieldTitle id={`${id}type`}>Typ</FieldTitle>
        <ToggleGroup
          type="single"
          // Where they don't fit side by side, some go below.
          className="flex h-auto flex-wrap rounded-[1.25rem] *:flex-1"
          aria-labelledby={`${id}type`}
          disabled={state === 'edit'}
          value={type}
          onValueChange={(chosen) => void chooseType(chosen)}
        >
          {TYPES.map((option) => (
            <ToggleGroupItem key={option} value={option}>
              {FLASHCARD_TYPE_TABLE[option].optionLabel}
            </ToggleGroupItem>
          ))}
        </ToggleGroup>
      </Field>

      <div className={mergeClassNames('grid min-w-0 gap-6', isFullscreen && 'lg:grid-cols-2')}>
        <Field>
          <FieldLabel htmlFor={`${id}sets`}>Sets</FieldLabel>
          <FlashcardsSetsMultiSelect
            id={`${id}sets`}
            selectedFlashcardsSets={flashcard.sets}
            onFlashcardsSetToggle={toggleSet}
          />
        </Field>
        <Field>
          <FieldLabel htmlFor={`${id}tags`}>Tags</FieldLabel>
          <TagsMultiSelect id={`${id}tags`} selectedTags={flashcard.tags} onTagToggle={toggleTag} />
        </Field>
      </div>

      <TypeFields key={`${type} ${round}`} form={form} isFullscreen={isFullscreen} />
    </form>
  );
}

const TYPE_QUESTION = {
  title: 'Karteikarten-Typ wechseln?',
  description:
    'Beim Wechsel des Karteikarten-Typs gehen die bisherigen Inhalte verloren. Sets und Tags bleiben erhalten.',
  cancel: 'Abbrechen',
  confirm: 'Typ wechseln',
};
