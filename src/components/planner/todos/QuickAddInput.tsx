import { Button } from '@veltrana/design-system/button';
import { InputGroup, InputGroupAddon, InputGroupInput } from '@veltrana/design-system/input-group';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import { sonstigeTasks } from '@veltrana/shared/planner/goals';
import { isComposing } from '@veltrana/utils/isComposing';
import { Plus } from 'lucide-react';
import type { KeyboardEvent, RefObject } from 'react';

import { useUnsavedText } from '@/hooks/useUnsavedText';
import { readLernplanerData } from '@/lib/planner/queries';
import { unsentToDos } from '@/stores/unsentToDos.store';

import { useSendToDo } from './useSendToDo';

/** One line, one to-do. It is free for the next one at once. */
export function QuickAddInput({ ref }: { ref: RefObject<HTMLInputElement | null> }) {
  const sendToDo = useSendToDo();
  const { drop, text, write } = useUnsavedText('to-do', '', { isProtected: false });
  const title = text.trim();

  function submit() {
    ref.current?.focus();
    if (!title) return;
    drop();
    const known = [...sonstigeTasks(readLernplanerData()), ...unsentToDos.read()];
    const namesakes = known.filter((toDo) => toDo.title === title).length;
    sendToDo({ id: crypto.randomUUID(), title, namesakes });
  }
  function handleKey(event: KeyboardEvent) {
    if (isComposing(event.nativeEvent)) return;
    if (event.key === 'Escape') drop();
    if (event.key !== 'Enter') return;
    event.preventDefault();
    event.stopPropagation();
    submit();
  }

  return (
    <div className="flex items-center gap-2">
      <InputGroup>
        <InputGroupAddon>
          <Plus aria-hidden />
        </InputGroupAddon>
        <InputGroupInput
          ref={ref}
          autoFocus={!isTouchWithoutKeyboard()}
          aria-label="Neues To-do"
          placeholder="Was willst du erledigen?"
          value={text}
          onChange={(event) => write(event.target.value)}
          onKeyDown={handleKey}
        />
      </InputGroup>
      <Button type="button" disabled={!title} onClick={submit}>
        Hinzufügen
      </Button>
    </div>
  );
}
