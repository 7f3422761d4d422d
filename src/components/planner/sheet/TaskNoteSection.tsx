import { Collapsible, CollapsibleContent } from '@veltrana/design-system/collapsible';
import { Textarea } from '@veltrana/design-system/textarea';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { useDataLossProtection } from '@/hooks/useDataLossProtection';
import { useKeepTextOfLostSession, useTextOfLostSession } from '@/hooks/useTextOfLostSession';
import { useLernplanerUiActions, useLernplanerUiStore } from '@/stores/lernplanerUi.store';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { useTypedValue } from '../kit/useTypedValue';
import { SheetSectionTrigger } from './SheetSection';

export function TaskNoteSection({ task }: { task: PlannerTask }) {
  const { setTaskNote } = useLernplanerActions();
  const { keepNote, noteStored } = useLernplanerUiActions();
  const unsaved = useLernplanerUiStore(({ unsavedNotes }) => unsavedNotes[task.id]);
  const place = `task-note:${task.id}`;
  const begun = useTextOfLostSession<string>(place);
  const { typed, setTyped, save } = useTypedValue(task.note, { unsaved: begun ?? unsaved });
  useDataLossProtection(typed !== task.note);
  useKeepTextOfLostSession(place, () => (typed === task.note ? undefined : typed));

  async function saveNote() {
    keepNote(task.id, typed);
    const isStored = typed === task.note || (await save((note) => setTaskNote(task.id, note)));
    if (isStored) noteStored(task.id, typed);
  }

  return (
    <Collapsible defaultOpen={typed !== ''} className="flex flex-col gap-3">
      <SheetSectionTrigger meta={task.note === '' && 'noch keine'}>Notiz</SheetSectionTrigger>
      <CollapsibleContent keepMounted>
        <Textarea
          aria-label="Notiz zu dieser Aufgabe"
          placeholder="z. B. Schema noch einmal ansehen"
          value={typed}
          onChange={(event) => setTyped(event.target.value)}
          onBlur={() => void saveNote()}
        />
      </CollapsibleContent>
    </Collapsible>
  );
}
