import { Checkbox } from '@veltrana/design-system/checkbox';
import { Field, FieldLabel, FieldTitle } from '@veltrana/design-system/field';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { useId, useState } from 'react';
import { useController, useFieldArray, useWatch } from 'react-hook-form';

import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { AddPartButton } from './AddPartButton';
import { CardTextField } from './CardTextField';
import { CollapsibleFormSection } from './CollapsibleFormSection';
import type { FlashcardFormControl } from './ControlledFormField';
import type { TypeFieldsProps } from './FieldColumns';
import { FoldedTextField } from './FoldedTextField';
import { FormBlock } from './FormBlock';
import { PlainTextField } from './PlainTextField';
import { useFocusWhenShown } from './useFocusWhenShown';
import { useScrollToNewest } from './useScrollToNewest';

const { emptyContent, fields } = FLASHCARD_TYPE_TABLE.problem;

export function ProblemFlashcardFields({ form, isFullscreen }: TypeFieldsProps) {
  const { control, setValue } = form;
  useFocusWhenShown(form, 'content.problem');
  const opinions = useFieldArray({ control, name: 'content.opinions' });
  const hasCase = useWatch({ control, name: 'content.case', compute: (value) => value !== undefined });
  const opinionList = useScrollToNewest<HTMLDivElement>(opinions.fields.length);
  const casePlace = useScrollToNewest<HTMLDivElement>(Number(hasCase));

  const [firstOpinions] = useState(() => new Set(opinions.fields.map(({ id }) => id)));

  const addOpinion = (
    <AddPartButton onClick={() => opinions.append(emptyContent.opinions[0]!, { shouldFocus: false })}>
      Meinung hinzufügen
    </AddPartButton>
  );

  // Both layouts have the same elements, or a change between them would close what is open, and forget what can be undone.
  return (
    <div
      className={mergeClassNames(
        'grid min-w-0 grid-cols-1 items-start gap-6',
        isFullscreen && 'lg:grid-cols-2 lg:grid-rows-[repeat(4,auto)_1fr]',
      )}
    >
      <PlainTextField control={control} name="content.problem" {...fields.problem} />
      <div
        className={mergeClassNames(
          'grid min-w-0 gap-4',
          isFullscreen && 'lg:col-start-2 lg:row-span-5 lg:row-start-1',
        )}
      >
        <FieldTitle mark="required" className="-mb-2">
          Meinungen
        </FieldTitle>
        <div ref={opinionList} className="grid min-w-0 gap-4">
          {opinions.fields.map(({ id }, index) => (
            <Opinion
              key={id}
              control={control}
              index={index}
              defaultOpen={index === 0 || !firstOpinions.has(id)}
              onRemove={opinions.fields.length > 1 ? () => opinions.remove(index) : undefined}
            />
          ))}
        </div>
        {isFullscreen && <div className="flex justify-center">{addOpinion}</div>}
      </div>
      <div
        className={mergeClassNames(
          'flex flex-wrap justify-center gap-2 empty:hidden',
          isFullscreen && 'lg:order-last',
        )}
      >
        {!isFullscreen && addOpinion}
        {!hasCase && (
          <AddPartButton onClick={() => setValue('content.case', { case: '' }, { shouldDirty: true })}>
            Fall hinzufügen
          </AddPartButton>
        )}
      </div>
      <div ref={casePlace} className="min-w-0 empty:hidden">
        {hasCase && (
          <FormBlock
            title="Fall"
            removeLabel="Fall entfernen"
            onRemove={() => setValue('content.case', undefined, { shouldDirty: true, shouldValidate: true })}
          >
            <CardTextField
              control={control}
              type="problem"
              name="content.case.case"
              ariaLabel="Fall"
              placeholder="Fall beschreiben..."
            />
            <FoldedTextField
              control={control}
              type="problem"
              name="content.case.solution"
              label="Lösung"
              placeholder="Lösung eingeben..."
            />
          </FormBlock>
        )}
      </div>
      <FoldedTextField control={control} type="problem" name="content.sourceNotes" {...fields.sourceNotes} />
    </div>
  );
}

type OpinionProps = {
  control: FlashcardFormControl;
  index: number;
  defaultOpen: boolean;
  onRemove?: () => void;
};

function Opinion({ control, defaultOpen, index, onRemove }: OpinionProps) {
  const number = index + 1;
  const name = `content.opinions.${index}` as const;
  const isHighlighted = useWatch({ control, name: `${name}.highlight` }) === true;

  return (
    <FormBlock
      title={`Meinung ${number}`}
      defaultOpen={defaultOpen}
      isHighlighted={isHighlighted}
      removeLabel={`Meinung ${number} entfernen`}
      onRemove={onRemove}
    >
      <PlainTextField
        control={control}
        name={`${name}.title`}
        label="Titel"
        placeholder="Titel der Meinung eingeben..."
      />
      <CardTextField
        control={control}
        type="problem"
        fieldName="opinionContent"
        name={`${name}.content`}
        label="Inhalt"
        ariaLabel={`Inhalt der Meinung ${number}`}
        placeholder="Inhalt der Meinung eingeben..."
      />
      <CollapsibleFormSection label="Argumente">
        <div className="grid gap-6">
          <CardTextField
            control={control}
            type="problem"
            name={`${name}.proArguments`}
            label="Pro-Argumente"
            ariaLabel={`Pro-Argumente der Meinung ${number}`}
            placeholder="Pro-Argument eingeben..."
            isOptional
          />
          <CardTextField
            control={control}
            type="problem"
            name={`${name}.conArguments`}
            label="Contra-Argumente"
            ariaLabel={`Contra-Argumente der Meinung ${number}`}
            placeholder="Contra-Argument eingeben..."
            isOptional
          />
        </div>
      </CollapsibleFormSection>
      <OpinionHighlightCheckbox control={control} index={index} />
    </FormBlock>
  );
}

function OpinionHighlightCheckbox({ control, index }: Pick<OpinionProps, 'control' | 'index'>) {
  const id = useId();
  const { field } = useController({ control, name: `content.opinions.${index}.highlight` });
  return (
    <Field orientation="horizontal">
      <Checkbox
        id={id}
        ref={field.ref}
        checked={field.value === true}
        onBlur={field.onBlur}
        onCheckedChange={(isChecked) => field.onChange(isChecked === true)}
      />
      <FieldLabel htmlFor={id}>Farblich hervorheben</FieldLabel>
    </Field>
  );
}
