/*
 * Lists the to-dos that belong to no goal: open ones first, done ones in a fold below. Entries
 * that were sent but not confirmed come from a separate store and stand above the open ones. On
 * each render they are compared with the loaded plan; those it already holds are hidden at once
 * and then dropped from the store. The entry field at the top is also where rows return the focus.
 */
import { Button } from '@veltrana/design-system/button';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { ItemGroup } from '@veltrana/design-system/item';
import { isDone } from '@veltrana/shared/planner/dayPlan';
import { sonstigeTasks } from '@veltrana/shared/planner/goals';
import { type PlannerTask, taskById } from '@veltrana/shared/planner/view';
import { ListChecks } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { useLernplanerView } from '@/lib/planner/queries';
import { type UnsentToDo, unsentToDos, useUnsentToDos } from '@/stores/unsentToDos.store';

import { LernplanerMain } from './frame/LernplanerMain';
import { LernplanerPageHeader } from './frame/LernplanerPageHeader';
import { FoldChevron } from './kit/FoldChevron';
import { QuickAddInput } from './todos/QuickAddInput';
import { SonstigeRow } from './todos/SonstigeRow';
import { UnsentToDoRow } from './todos/UnsentToDoRow';

/** The to-dos: what is to be done beside all goals. */
export function SonstigePage() {
  const data = useLernplanerView();
  const tasks = sonstigeTasks(data);
  const open = tasks.filter((task) => !isDone(task));
  const done = tasks.filter(isDone);
  const quickAdd = useRef<HTMLInputElement>(null);

  // The plan may know a to-do whose own answer is late, or lost.
  const toDos = useUnsentToDos();
  // The id settles it if the plan uses the one that was sent. Otherwise the title has to occur
  // more often than the number in namesakes: with 1, a single "Drucken" proves nothing, but two
  // mean that this one has arrived. Without that number the limit is Infinity, so a title alone is
  // never enough.
  const isStored = ({ id, namesakes = Infinity, title }: UnsentToDo) =>
    taskById(data, id) !== undefined || tasks.filter((task) => task.title === title).length > namesakes;
  const unsent = toDos.filter((toDo) => !isStored(toDo));
  // Hiding happens during render, but changing the store has to wait for an effect. It has no
  // dependency list and so runs after every render; once the stored ones are dropped it finds
  // nothing more to do.
  useEffect(() => toDos.filter(isStored).forEach(({ id }) => void unsentToDos.drop(id)));

  // A tabIndex of -1 lets scripts focus the list without adding a tab stop. The field is handed on
  // as a function, because the ref is still empty during the first render and must be read when
  // the focus is really returned.
  const listOf = (listed: readonly PlannerTask[], children?: ReactNode) => (
    <ItemGroup data-task-list tabIndex={-1}>
      {children}
      {listed.map((task) => (
        <SonstigeRow key={task.id} task={task} today={data.today} focusReturn={() => quickAdd.current} />
      ))}
    </ItemGroup>
  );

  return (
    <LernplanerMain width="narrow">
      <LernplanerPageHeader
        eyebrow="Deine To-dos"
        title="Was steht sonst noch an?"
        description="Hier ist Platz für alles, was du unabhängig von deinen Lernzielen erledigen möchtest."
      />
      <div className="flex flex-col gap-4">
        <QuickAddInput ref={quickAdd} />
        {open.length + unsent.length > 0 ? (
          listOf(
            open,
            unsent.map((toDo) => <UnsentToDoRow key={toDo.id} toDo={toDo} />),
          )
        ) : (
          <PageEmpty icon={<ListChecks />} title="Hier ist noch Platz für deine Aufgaben.">
            Notiere, was du erledigen möchtest. Einen Tag oder eine Dauer kannst du später ergänzen.
          </PageEmpty>
        )}
        {done.length > 0 && (
          <Collapsible className="flex flex-col gap-2">
            <CollapsibleTrigger asChild>
              <Button variant="ghost" size="sm" className="group/trigger -ml-3 self-start tabular-nums">
                <FoldChevron className="text-current" />
                {`${done.length} erledigt`}
              </Button>
            </CollapsibleTrigger>
            <CollapsibleContent>{listOf(done)}</CollapsibleContent>
          </Collapsible>
        )}
      </div>
    </LernplanerMain>
  );
}
