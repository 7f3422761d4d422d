/*
 * Changes the steps of a schema card in two trees at once: the form's values, which hold the
 * texts, and the records, which hold a lasting key for each step and note. Each action applies the
 * same structural change to both, so that a path leads to matching entries. The records are built
 * from the form on the first draw only; a change to content.steps that bypassed these actions
 * would leave them out of date.
 */
import type { FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';
import { useMemo, useState } from 'react';

import type { FlashcardFormValues } from '@/lib/flashcards/cardForm';
import {
  changeStepList,
  findStep,
  moveSchemaStep,
  type SchemaDropSlot,
  type StepPath,
} from '@/lib/flashcards/schemaSteps';

import type { FlashcardUpsertFormApi } from '../useUpsertFlashcardForm';

/** A step as it is shown. Its texts are the form's; by its keys it stays itself wherever it moves. */
export type StepRecord = { key: string; notes: string[]; subSteps: StepRecord[] };

export type SchemaStepActions = ReturnType<typeof useSchemaSteps>['actions'];

/** A note that somebody has just asked for, and not one that was there from the start. */
export const isAddedNote = (key: string) => key.startsWith(ADDED);
/**
 * Only addNote gives keys with this prefix. A bare UUID has its first hyphen after eight
 * characters, so it can't be mistaken for one.
 */
const ADDED = 'added-';

/** The steps of a schema, whose order is kept here and whose texts are in the form. Both change together. */
export function useSchemaSteps({ getValues, setValue, trigger }: FlashcardUpsertFormApi['form']) {
  // Built in the initialiser because recordOf makes random keys: building them on each draw would
  // mount every step anew.
  const [records, setRecords] = useState(() => stepsOf(getValues('content')).map(recordOf));

  // Depends on the form's methods and not on the records. Actions don't go stale all the same,
  // since they read the steps when called and get the current records through the state updater.
  const actions = useMemo(() => {
    const readSteps = () => stepsOf(getValues('content'));

    // Takes the finished steps but a function for the records, which React calls with the latest
    // tree. Validation comes after setValue, so that it sees the new list.
    function change(steps: FlashcardSchemaStep[], changeRecords: (records: StepRecord[]) => StepRecord[]) {
      setValue('content.steps', steps);
      setRecords(changeRecords);
      void trigger('content.steps');
    }

    // Replaces one step within its list: for [2, 0] the list is that of step 2 and the position 0.
    // The step must exist, as with throws a RangeError for an index past the end.
    function changeStep(
      path: StepPath,
      changeText: (step: FlashcardSchemaStep) => FlashcardSchemaStep,
      changeRecord: (record: StepRecord) => StepRecord,
    ) {
      const position = path.at(-1)!;
      const replace =
        <Step>(update: (step: Step) => Step) =>
        (list: readonly Step[]) =>
          list.with(position, update(list[position]!));
      change(changeStepList(readSteps(), path.slice(0, -1), replace(changeText)), (all) =>
        changeStepList(all, path.slice(0, -1), replace(changeRecord)),
      );
    }

    return {
      // An empty parent path adds to the top level. The record is made from the same empty step,
      // so both trees grow by one entry at the end.
      addStep: (parentPath: StepPath) => {
        const step = { title: '' };
        change(
          changeStepList(readSteps(), parentPath, (list) => [...list, step]),
          (all) => changeStepList(all, parentPath, (list) => [...list, recordOf(step)]),
        );
      },
      removeStep: (path: StepPath) => {
        // Generic, so that one function cuts the entry out of the steps and out of the records.
        const withoutStep = <Step>(list: readonly Step[]) => list.toSpliced(path.at(-1)!, 1);
        change(changeStepList(readSteps(), path.slice(0, -1), withoutStep), (all) =>
          changeStepList(all, path.slice(0, -1), withoutStep),
        );
      },
      addNote: (path: StepPath) =>
        changeStep(
          path,
          ({ notes = [], ...step }) => ({ ...step, notes: [...notes, ''] }),
          (record) => ({ ...record, notes: [...record.notes, ADDED + crypto.randomUUID()] }),
        ),
      removeNote: (path: StepPath, index: number) =>
        changeStep(
          path,
          ({ notes = [], ...step }) => ({ ...step, notes: notes.toSpliced(index, 1) }),
          (record) => ({ ...record, notes: record.notes.toSpliced(index, 1) }),
        ),
      /** False when the step can't go there. */
      moveStep: (path: StepPath, { index, parentPath }: SchemaDropSlot) => {
        // Tried on the form's steps first: when the move is refused, nothing has been written and
        // both trees stay as they were.
        const steps = moveSchemaStep(readSteps(), path, parentPath, index);
        if (!steps) return false;
        change(steps, (all) => moveSchemaStep(all, path, parentPath, index) ?? all);
        return true;
      },
      readSteps,
      findStep: (path: StepPath) => findStep(readSteps(), path),
    };
  }, [getValues, setValue, trigger]);

  return { actions, records };
}

/**
 * Other card types yield an empty list, so callers needn't check the type.
 */
const stepsOf = (content: FlashcardFormValues['content']): FlashcardSchemaStep[] =>
  content.type === 'schema' ? content.steps : [];

/**
 * Notes and substeps may be missing in the form; a record has a list for both, empty if need be.
 */
const recordOf = ({ notes = [], subSteps = [] }: FlashcardSchemaStep): StepRecord => ({
  key: crypto.randomUUID(),
  notes: notes.map(() => crypto.randomUUID()),
  subSteps: subSteps.map(recordOf),
});
