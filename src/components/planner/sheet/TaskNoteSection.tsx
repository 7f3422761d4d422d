/*
 * Edits the note of a task and saves it when the field is left. Text that is not saved yet is kept
 * under a key with the task's id, and what is left over from before is sent once on mounting.
 * Before a note is replaced, a check decides whether the stored one may be overwritten.
 */
import { Collapsible, CollapsibleContent } from '@veltrana/design-system/collapsible';
import { Textarea } from '@veltrana/design-system/textarea';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { useEffect, useEffectEvent } from 'react';

import { useUnsavedText } from '@/hooks/useUnsavedText';
import { mayReplaceSaved } from '@/lib/mayReplaceSaved';
import { lernplanerQueryOptions } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { SheetSectionTrigger } from './SheetSection';

export function TaskNoteSection({ task: { id, note: stored } }: { task: PlannerTask }) {
  const { setTaskNote } = useLernplanerActions();
  const note = useUnsavedText(`task-note:${id}`, stored);

  async function send(text: string) {
    const mayReplace = await mayReplaceSaved(lernplanerQueryOptions, {
      // Also true if the task is not in the plan data, as `every` then meets no entry with this
      // id. Otherwise the note found there has to be one that `note` knows.
      isKnown: ({ aufgaben }) => aufgaben.every((task) => task.id !== id || note.isKnown(task.note)),
      what: 'Die Notiz',
    });
    // Gives `false` without sending anything if the stored note may not be replaced.
    return mayReplace && setTaskNote(id, text);
  }
  const saveNote = () => note.isUnsaved && void note.save(send);

  // Nobody touches the field again for what could not be saved the last time.
  const saveLeftOver = useEffectEvent(saveNote);
  // Runs once per mount. The effect event reads the current `saveNote` without being a dependency,
  // and `void` keeps React from taking a result for a cleanup function.
  useEffect(() => void saveLeftOver(), []);

  // `defaultOpen` counts at mounting only, so the section does not fold while someone empties the
  // note. It looks at the text in the field, whereas "noch keine" looks at the stored note and
  // stays until a save has arrived.
  return (
    <Collapsible defaultOpen={note.text !== ''} className="flex flex-col gap-3">
      <SheetSectionTrigger meta={stored === '' && 'noch keine'}>Notiz</SheetSectionTrigger>
      <CollapsibleContent keepMounted>
        <Textarea
          aria-label="Notiz zu dieser Aufgabe"
          placeholder="z. B. Schema noch einmal ansehen"
          value={note.text}
          onChange={({ target }) => note.write(target.value)}
          onBlur={saveNote}
        />
      </CollapsibleContent>
    </Collapsible>
  );
}
