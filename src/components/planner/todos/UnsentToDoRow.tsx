import { Button } from '@veltrana/design-system/button';
import { Item, ItemActions, ItemContent, ItemMedia, ItemTitle } from '@veltrana/design-system/item';
import { Spinner } from '@veltrana/design-system/spinner';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { CircleAlert, X } from 'lucide-react';

import { unsentToDos, type UnsentToDo, useToDosOnTheirWay } from '@/stores/unsentToDos.store';

import { keepTaskListFocus } from '../frame/focusReturn';
import { useSendToDo } from './useSendToDo';

/** A to-do on its way to the list, or one that didn't get there. */
export function UnsentToDoRow({ toDo }: { toDo: UnsentToDo }) {
  const { id, title } = toDo;
  const sendToDo = useSendToDo();
  const isOnItsWay = useToDosOnTheirWay(({ ids }) => ids.includes(id));

  return (
    // As high as the row that takes its place.
    <Item data-task-row={id} className="min-h-14">
      <ItemMedia>
        {isOnItsWay ? (
          <Spinner aria-hidden />
        ) : (
          <CircleAlert aria-hidden className="text-destructive size-5" />
        )}
      </ItemMedia>
      <ItemContent>
        <ItemTitle className={isOnItsWay ? 'text-muted-foreground' : undefined}>
          {title}
          <span className="sr-only">{isOnItsWay ? ' wird gespeichert' : ' ist noch nicht gespeichert'}</span>
        </ItemTitle>
      </ItemContent>
      {!isOnItsWay && (
        <ItemActions>
          <Button
            type="button"
            variant="secondary"
            size="sm"
            onClick={({ currentTarget }) => {
              keepTaskListFocus(currentTarget, id);
              sendToDo(toDo);
            }}
          >
            Erneut versuchen
          </Button>
          <TooltipIconButton
            icon={<X aria-hidden />}
            label={`„${title}“ verwerfen`}
            tooltip="Verwerfen"
            className="text-icon hover:text-foreground"
            onClick={({ currentTarget }) => {
              keepTaskListFocus(currentTarget, id);
              void unsentToDos.drop(id);
            }}
          />
        </ItemActions>
      )}
    </Item>
  );
}
