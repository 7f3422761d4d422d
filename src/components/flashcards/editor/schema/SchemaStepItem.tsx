/*
 * Draws one schema step and, by calling itself, the steps below it. The path text gives the step
 * its depth, its number and its name in the form; the record gives the keys of its notes and
 * substeps. Two data attributes serve the drag code: data-step-row encloses the step with all
 * below it and is what a drag hides, while data-step-path marks only the title box, whose position
 * is measured. Other changes during a drag come from the data-dragging mark on the surrounding
 * list.
 */
import { useDraggable } from '@dnd-kit/core';
import { Button } from '@veltrana/design-system/button';
import { DragHandle } from '@veltrana/design-system/drag-and-drop';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { CornerDownRight, Plus, Trash2, X } from 'lucide-react';
import { type ComponentProps, memo, type ReactNode } from 'react';

import { MAX_SCHEMA_STEP_DEPTH } from '@/lib/flashcards/schemaSteps';

import { formatSchemaStepNumber, getSchemaDepthTone } from '../../view/schema-helpers';
import { ControlledFormField, type FlashcardFormControl } from '../ControlledFormField';
import { CardTextEditorCompact } from '../text/CardTextEditorCompact';
import { useScrollToNewest } from '../useScrollToNewest';
import { nameOfStep } from './stepNames';
import { isAddedNote, type SchemaStepActions, type StepRecord } from './useSchemaSteps';

type SchemaStepItemProps = {
  /**
   * Memoised by useSchemaSteps, so it doesn't defeat the memo of this component.
   */
  actions: SchemaStepActions;
  control: FlashcardFormControl;
  /**
   * False for a top-level step that stands alone; substeps are always passed true.
   */
  isRemovable: boolean;
  /** Just after a step was moved, nothing that shows up elsewhere is new. */
  justRestructured: boolean;
  /** "2.0"; as a text, so that a step is drawn anew only when it has moved. */
  path: string;
  /**
   * Tells how many notes and substeps there are and under which keys; the texts themselves are
   * read from the form by path.
   */
  record: StepRecord;
};

/** A step with its notes and all steps below it. What a drag hides, it hides by style: no step is drawn for it. */
export const SchemaStepItem = memo(function SchemaStepItem({
  actions,
  control,
  isRemovable,
  justRestructured,
  path: pathText,
  record,
}: SchemaStepItemProps) {
  // For "2.0" this is [2, 0]: the depth is 1, the name is content.steps.2.subSteps.0, and the
  // number shown is made from depth 1 and index 0.
  const path = pathText.split('.').map(Number);
  // Zero at the top level. The button for a substep needs depth + 1 below MAX_SCHEMA_STEP_DEPTH,
  // so the deepest level doesn't offer it.
  const depth = path.length - 1;
  // Follows the position and not the step: when step 0 is removed, the old step 1 keeps its key
  // and its component, but is bound to content.steps.0 from then on.
  const name = nameOfStep(path);
  const tone = getSchemaDepthTone(depth);
  // A step moved under another parent is mounted anew there, and its added notes still have keys
  // that mark them as added. Without justRestructured those notes would take the focus, and the
  // lists would treat what was moved as newly added.
  const notes = useScrollToNewest<HTMLDivElement>(record.notes.length, !justRestructured);
  const subSteps = useScrollToNewest<HTMLDivElement>(record.subSteps.length, !justRestructured);

  return (
    <div data-step-row={name} className="min-w-0">
      <div className="flex min-w-0 gap-2 @min-[26rem]/schema:gap-3">
        <span
          aria-hidden
          className={mergeClassNames(
            'flex w-6 shrink-0 justify-end pt-2.5 font-serif font-semibold whitespace-nowrap tabular-nums',
            '@min-[26rem]/schema:w-7',
            tone.symbol,
          )}
        >
          {formatSchemaStepNumber(depth, path.at(-1)!)}
        </span>
        <div className="flex min-w-0 flex-1 flex-col gap-2">
          <ControlledFormField control={control} name={`${name}.title`}>
            {({ name: _name, ...field }) => (
              <div
                data-step-path={name}
                className={mergeClassNames(
                  'flex items-start gap-1 rounded-r-md border-l-4 py-1.5 pr-1 pl-2',
                  tone.edge,
                  tone.fill,
                )}
              >
                <StepDragHandle name={name} />
                <CardTextEditorCompact
                  {...field}
                  variant="stepTitle"
                  placeholder="Prüfungsschritt Titel eingeben..."
                />
                {isRemovable && (
                  <TooltipIconButton
                    icon={<Trash2 />}
                    label="Schritt entfernen"
                    onClick={() => actions.removeStep(path)}
                  />
                )}
              </div>
            )}
          </ControlledFormField>

          <div ref={notes} className="grid min-w-0 gap-2 empty:hidden">
            {record.notes.map((key, index) => (
              <Note key={key} onRemove={() => actions.removeNote(path, index)}>
                <ControlledFormField control={control} name={`${name}.notes.${index}`}>
                  {({ name: _name, value = '', ...field }) => (
                    <CardTextEditorCompact
                      {...field}
                      value={value}
                      variant="annotation"
                      placeholder="Anmerkung eingeben..."
                      autofocus={isAddedNote(key) && !justRestructured}
                    />
                  )}
                </ControlledFormField>
              </Note>
            ))}
          </div>

          <div className="flex flex-wrap justify-center gap-1 group-data-dragging/steps:hidden">
            <AddButton onClick={() => actions.addNote(path)}>Anmerkung</AddButton>
            {depth + 1 < MAX_SCHEMA_STEP_DEPTH && (
              <AddButton onClick={() => actions.addStep(path)}>Subschritt</AddButton>
            )}
          </div>
        </div>
      </div>
      <div ref={subSteps} className="mt-3 grid min-w-0 gap-3 pl-3 empty:hidden @min-[26rem]/schema:pl-8">
        {record.subSteps.map((subStep, index) => (
          <SchemaStepItem
            key={subStep.key}
            actions={actions}
            control={control}
            isRemovable
            justRestructured={justRestructured}
            path={`${pathText}.${index}`}
            record={subStep}
          />
        ))}
      </div>
    </div>
  );
});

/** All handles hear of a drag, so they are drawn apart from their steps. */
function StepDragHandle({ name }: { name: string }) {
  // The id is the step's form name, from which useStepDrag gets the path back. Only the handle is
  // registered with dnd-kit; the drag code finds the row itself by its data attribute. The
  // attributes that useDraggable also returns are left out, so dnd-kit adds no role or tab stop.
  const { listeners, setNodeRef } = useDraggable({ id: name });
  return (
    <DragHandle ref={setNodeRef} aria-label="Schritt verschieben" className="mt-1.5 ml-0" {...listeners} />
  );
}

/**
 * During a drag a note shrinks to a dashed line. Both forms are in the DOM and styles choose
 * between them, so the editor inside stays mounted and keeps its state.
 */
function Note({ onRemove, children }: { onRemove: () => void; children: ReactNode }) {
  return (
    <div className="min-w-0">
      <div className="border-apricot-strong hidden border-t border-dashed group-data-dragging/steps:block" />
      <div className="flex min-w-0 gap-2 group-data-dragging/steps:hidden">
        <CornerDownRight
          aria-hidden
          className="text-icon mt-3 hidden size-4 shrink-0 @min-[26rem]/schema:block"
        />
        <div className="border-apricot-strong bg-apricot-soft flex min-w-0 flex-1 items-start gap-1 rounded-md border border-dashed p-1.5">
          {children}
          <TooltipIconButton icon={<X />} label="Anmerkung entfernen" onClick={onRemove} />
        </div>
      </div>
    </div>
  );
}

/**
 * The type keeps a click from submitting the form. The props are spread last, so a caller can
 * replace the defaults.
 */
function AddButton({ children, ...props }: ComponentProps<typeof Button>) {
  return (
    <Button type="button" variant="ghost" size="sm" {...props}>
      <Plus />
      {children}
    </Button>
  );
}
