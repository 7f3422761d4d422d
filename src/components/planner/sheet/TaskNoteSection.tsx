import { Collapsible, CollapsibleContent } from '@veltrana/design-system/collapsible';
import { Textarea } from '@veltrana/design-system/textarea';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useUnsavedText } from '@/hooks/useUnsavedText';
import { mayReplaceSaved } from '@/lib/mayReplaceSaved';
import { lernplanerQueryOptions } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { SheetSectionTrigger } from './SheetSection';

export function TaskNoteSection({ task: { id, note: stored } }: { task: PlannerTask }) {
  const { setTaskNote } = useLernplanerActions();
  /** With the stored note that it goes on from: another device may have saved a newer one since. */
  const note = useUnsavedText(`task-note:${id}`, { text: stored, from: stored });
  const { from, text } = note.text;
  const lastSaved = useRef(stored);

  async function send() {
    const known = [from, text, lastSaved.current];
    const mayReplace = await mayReplaceSaved(lernplanerQueryOptions, {
      isKnown: ({ aufgaben }) => aufgaben.every((task) => task.id !== id || known.includes(task.note)),
      what: 'Die Notiz',
    });
    if (!mayReplace || !(await setTaskNote(id, text))) return false;
    lastSaved.current = text;
    return true;
  }
  const saveNote = () => note.isUnsaved && void note.save(send);

  // Nobody touches the field again for what could not be saved the last time.
  const saveLeftOver = useEffectEvent(saveNote);
  useEffect(() => void saveLeftOver(), []);

  return (
    <Collapsible defaultOpen={text !== ''} className="flex flex-col gap-3">
      <SheetSectionTrigger meta={stored === '' && 'noch keine'}>Notiz</SheetSectionTrigger>
      <CollapsibleContent keepMounted>
        <Textarea
          aria-label="Notiz zu dieser Aufgabe"
          placeholder="z. B. Schema noch einmal ansehen"
          value={text}
          onChange={({ target }) => note.write({ text: target.value, from: note.isUnsaved ? from : stored })}
          onBlur={saveNote}
        />
      </CollapsibleContent>
    </Collapsible>
  );
}
