/*
 * Renders a folded list of skipped packages and tasks, each with a button to take it up again and
 * a menu entry to remove it. Package and task rows differ in tile, text and dialog, but both pass
 * their callbacks to one shared row. Taking up runs an action directly, with focus handled first
 * because the row is about to go. Removing goes through a dialog instead, so nothing is deleted
 * from here.
 */
import { Button } from '@veltrana/design-system/button';
import { DropdownMenuItem } from '@veltrana/design-system/dropdown-menu';
import {
  Item,
  ItemActions,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemTitle,
} from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { isPlatformLernpaket, LERNPAKET_ART_LABELS } from '@veltrana/shared/planner/drafts';
import type { Lernpaket } from '@veltrana/shared/planner/records';
import { removedTaskDescription, removeLabel, RESELECT_LABEL } from '@veltrana/shared/planner/texts';
import { isAppointment, isContentKind, lernpaketById, type PlannerTask } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import type { ReactNode } from 'react';

import { useLernplanerView } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { LernpaketTile } from '../forms/LernpaketTile';
import { keepTaskListFocus } from '../frame/focusReturn';
import { ActionsMenu } from '../kit/ActionsMenu';
import { SectionFold } from '../kit/SectionFold';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ContentTile } from '../tasks/ContentTile';

type DeselectedSectionProps = {
  lernpakete?: readonly Lernpaket[];
  /**
   * Rendered in the order given, after the packages; neither list is filtered here, so the caller
   * passes just what was skipped.
   */
  tasks: readonly PlannerTask[];
  /** Where the package is known, tasks name their kind instead. */
  inLernpaket?: boolean;
};

/** What was skipped, and can be taken up again. */
export function DeselectedSection({ lernpakete = [], tasks, inLernpaket = false }: DeselectedSectionProps) {
  // With nothing skipped there is no fold at all, not an empty one.
  if (lernpakete.length + tasks.length === 0) return null;
  // A zero count leaves `false` here, which the filter below drops before joining. With 2 packages
  // and 0 tasks, the package part and the closing phrase remain, without a stray separator.
  const meta = [
    lernpakete.length > 0 && pluralize(lernpakete.length, 'Lernpaket', 'Lernpakete'),
    tasks.length > 0 && pluralize(tasks.length, 'Aufgabe', 'Aufgaben'),
    'zählen nicht zum Plan',
  ];
  return (
    <SectionFold title="Übersprungen" meta={meta.filter(Boolean).join(' · ')}>
      <ItemGroup data-task-list tabIndex={-1}>
        {lernpakete.map((lernpaket) => (
          <SkippedPackageRow key={lernpaket.id} lernpaket={lernpaket} />
        ))}
        {tasks.map((task) => (
          <SkippedTaskRow key={task.id} task={task} inLernpaket={inLernpaket} />
        ))}
      </ItemGroup>
    </SectionFold>
  );
}

function SkippedPackageRow({ lernpaket }: { lernpaket: Lernpaket }) {
  const { reselectPackage } = useLernplanerActions();
  const { openDialog } = useLernplanerUiActions();
  const { art, id, name } = lernpaket;
  // `reselectPackage` is handed over as it is because the row calls it with the id. The dialog
  // needs the id under its own key, hence the closure.
  return (
    <SkippedRow
      id={id}
      name={name}
      fromVeltrana={isPlatformLernpaket(lernpaket)}
      onResume={reselectPackage}
      onRemove={() => openDialog('lernpaketLoeschen', { lernpaketId: id })}
    >
      <LernpaketTile art={art} />
      <ItemContent>
        <ItemTitle>
          <span className="truncate">{name}</span>
        </ItemTitle>
        <ItemDescription>{LERNPAKET_ART_LABELS[art]}</ItemDescription>
      </ItemContent>
    </SkippedRow>
  );
}

function SkippedTaskRow({ task, inLernpaket }: { task: PlannerTask; inLernpaket: boolean }) {
  const data = useLernplanerView();
  const { reselectTask } = useLernplanerActions();
  const { openDialog, openTask } = useLernplanerUiActions();
  const { id, kind, title } = task;
  // Inside a package the name would repeat on every row, so it is `null` there. Elsewhere it may
  // be `undefined` if the lookup finds no package.
  const packageName = inLernpaket ? null : lernpaketById(data, task.lernpaketId)?.name;
  // Unlike a package's name, a task's title is a button that opens the task, so a skipped one can
  // still be looked at.
  return (
    <SkippedRow
      id={id}
      name={title}
      fromVeltrana={isContentKind(task)}
      onResume={reselectTask}
      onRemove={() => openDialog('aufgabeLoeschen', { aufgabeId: id })}
    >
      <ContentTile kind={kind} fixed={isAppointment(task)} />
      <ItemContent>
        <ItemTitle>
          <button type="button" className="title-link" onClick={() => openTask(id)}>
            {title}
          </button>
        </ItemTitle>
        <Meta>{removedTaskDescription(task, packageName)}</Meta>
      </ItemContent>
    </SkippedRow>
  );
}

type SkippedRowProps = {
  id: string;
  name: string;
  /**
   * Affects nothing but the wording of the remove entry, through `removeLabel`.
   */
  fromVeltrana: boolean;
  /**
   * The result is ignored, so an action that returns a promise fits here too.
   */
  onResume: (id: string) => unknown;
  onRemove: () => void;
  children: ReactNode;
};

/**
 * Frame shared by both kinds of row: the children supply tile and text, this adds the actions. The
 * row carries the same id that is passed on to the focus handling.
 */
function SkippedRow({ id, name, fromVeltrana, onResume, onRemove, children }: SkippedRowProps) {
  return (
    <Item data-task-row={id} className="max-sm:flex-wrap">
      {children}
      <ItemActions className="max-sm:w-full max-sm:justify-end">
        <Button
          type="button"
          variant="secondary"
          size="sm"
          onClick={(event) => resumeKeepingFocus(event.currentTarget, id, onResume)}
        >
          {RESELECT_LABEL}
        </Button>
        <SkippedItemMenu fromVeltrana={fromVeltrana} name={name} onSelect={onRemove} />
      </ItemActions>
    </Item>
  );
}

/** What is taken up again leaves the list, and its button with it. */
function resumeKeepingFocus(button: HTMLElement, id: string, resume: (id: string) => unknown) {
  // Has to come before `resume`: the button must still be in its list when the focus handling
  // looks at it.
  keepTaskListFocus(button, id);
  resume(id);
}

type SkippedItemMenuProps = { fromVeltrana: boolean; name: string; onSelect: () => void };

/**
 * The name goes into the menu's label, so that the menus of several rows can be told apart.
 */
function SkippedItemMenu({ fromVeltrana, name, onSelect }: SkippedItemMenuProps) {
  return (
    <ActionsMenu label={`Weitere Aktionen für „${name}“`}>
      <DropdownMenuItem variant="destructive" onSelect={onSelect}>
        {removeLabel(fromVeltrana)}
      </DropdownMenuItem>
    </ActionsMenu>
  );
}
