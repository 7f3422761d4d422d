/*
 * Draws the editor of a schema card: title, nested steps, an optional legal consequence and source
 * notes. The structure of the steps comes from useSchemaSteps as keyed records, while their texts
 * are bound to the form by path. The same actions go to the step items and to useStepDrag, so
 * buttons and drops change the list by one route. The drag state feeds the drop indicator and the
 * data-dragging mark, by which the items restyle themselves.
 */
import { DragArea } from '@veltrana/design-system/drag-and-drop';
import { FieldError, FieldTitle } from '@veltrana/design-system/field';
import { useFormState, useWatch } from 'react-hook-form';

import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { AddPartButton } from '../AddPartButton';
import { CardTextField } from '../CardTextField';
import type { TypeFieldsProps } from '../FieldColumns';
import { FoldedTextField } from '../FoldedTextField';
import { FormBlock } from '../FormBlock';
import { PlainTextField } from '../PlainTextField';
import { useFocusWhenShown } from '../useFocusWhenShown';
import { useScrollToNewest } from '../useScrollToNewest';
import { SchemaStepItem } from './SchemaStepItem';
import { StepDropIndicator } from './StepDropIndicator';
import { useSchemaSteps } from './useSchemaSteps';
import { useStepDrag } from './useStepDrag';

const { fields } = FLASHCARD_TYPE_TABLE.schema;

/**
 * Paths start here: the third step gets "2", and its item makes "2.0" for its first substep. A
 * lone top-level step can't be removed by its button. Adding the consequence writes an empty
 * string without validating, while removing it writes undefined and validates at once, so that an
 * error of the removed block doesn't linger.
 */
export function SchemaFlashcardFields({ form }: TypeFieldsProps) {
  const { control, setValue } = form;
  useFocusWhenShown(form, 'content.title');
  const { actions, records } = useSchemaSteps(form);
  const { area, dragEvents, dragState, justRestructured, sensors } = useStepDrag(actions);
  // Undefined means that there is no consequence block; an empty string is a block that was added
  // and not yet filled. As compute yields a boolean, typing in that block doesn't redraw the whole
  // step list.
  const hasConsequence = useWatch({
    control,
    name: 'content.legalConsequence',
    compute: (value) => value !== undefined,
  });
  // A drop can raise the count too, say from 3 to 4 when a substep is moved to the top level. The
  // second argument is false then, as nothing was added.
  const stepList = useScrollToNewest<HTMLDivElement>(records.length, !justRestructured);
  // The flag becomes a count of 0 or 1, so that adding the block looks like a list that has grown.
  const consequencePlace = useScrollToNewest<HTMLDivElement>(Number(hasConsequence));

  return (
    <div className="@container/schema grid min-w-0 gap-6">
      <PlainTextField control={control} name="content.title" {...fields.title} />

      <div className="grid min-w-0 gap-4">
        <FieldTitle mark="required" className="-mb-2">
          Prüfungsschritte
        </FieldTitle>
        <DragArea sensors={sensors} accessibility={WITHOUT_WORDS} {...dragEvents}>
          <div
            ref={area}
            data-slot="schema-steps"
            data-dragging={dragState.activeId ? '' : undefined}
            className="group/steps min-w-0"
          >
            <div ref={stepList} className="grid min-w-0 gap-3">
              {records.map((record, index) => (
                <SchemaStepItem
                  key={record.key}
                  actions={actions}
                  control={control}
                  isRemovable={records.length > 1}
                  justRestructured={justRestructured}
                  path={String(index)}
                  record={record}
                />
              ))}
            </div>
          </div>
          <StepDropIndicator {...dragState} />
        </DragArea>
        <StepListError control={control} />
        <div className="flex flex-wrap justify-center gap-2">
          <AddPartButton onClick={() => actions.addStep([])}>Prüfungsschritt hinzufügen</AddPartButton>
          {!hasConsequence && (
            <AddPartButton onClick={() => setValue('content.legalConsequence', '', { shouldDirty: true })}>
              Rechtsfolge hinzufügen
            </AddPartButton>
          )}
        </div>
      </div>

      <div ref={consequencePlace} className="min-w-0 empty:hidden">
        {hasConsequence && (
          <FormBlock
            title={fields.legalConsequence.label}
            removeLabel="Rechtsfolge entfernen"
            onRemove={() =>
              setValue('content.legalConsequence', undefined, { shouldDirty: true, shouldValidate: true })
            }
          >
            <CardTextField
              control={control}
              type="schema"
              name="content.legalConsequence"
              ariaLabel={fields.legalConsequence.label}
              placeholder={fields.legalConsequence.placeholder}
            />
          </FormBlock>
        )}
      </div>
      <FoldedTextField control={control} type="schema" name="content.sourceNotes" {...fields.sourceNotes} />
    </div>
  );
}

/**
 * On undefined dnd-kit announces nothing; without these callbacks it would speak its default
 * texts.
 */
const saysNothing = () => undefined;

/** Steps move by pointer only. Whoever has one in hand sees where it goes. */
const WITHOUT_WORDS = {
  announcements: {
    onDragStart: saysNothing,
    onDragOver: saysNothing,
    onDragEnd: saysNothing,
    onDragCancel: saysNothing,
  },
  screenReaderInstructions: { draggable: '' },
};

/** What is wrong with the list as a whole; each step tells of itself. */
function StepListError({ control }: Pick<TypeFieldsProps['form'], 'control'>) {
  // With exact, this listens to the list's own name and not to names below it, such as
  // content.steps.0.title.
  const { errors } = useFormState({ control, name: 'content.steps', exact: true });
  const error = (errors.content as { steps?: { message?: string } } | undefined)?.steps;
  return <FieldError>{error?.message}</FieldError>;
}
