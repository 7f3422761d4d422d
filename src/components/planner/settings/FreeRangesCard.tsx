/*
 * Shows the upcoming periods without learning time, removes them on request and opens the dialog
 * for entering another. The list is worked out from the settings and today's date on each render,
 * so nothing here has to be kept in step after a change. Most of the care goes into removal, where
 * keyboard focus needs a new place before the row with the pressed button is gone.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { Item, ItemActions, ItemContent, ItemGroup, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { upcomingFreeRanges } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDayRange, formatDayShort } from '@veltrana/shared/planner/formats';
import type { LernplanerEinstellungen } from '@veltrana/shared/planner/records';
import { CalendarPlus, Trash2 } from 'lucide-react';
import { useRef } from 'react';

import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { neighbourInList, restoreFocusAfterRemoval } from '../frame/focusReturn';
import { PlannerCard } from '../kit/PlannerCard';
import { useLernplanerActions } from '../kit/useLernplanerActions';

type FreeRangesCardProps = { settings: LernplanerEinstellungen; today: Day };

export function FreeRangesCard({ settings, today }: FreeRangesCardProps) {
  const { removeFreeRange } = useLernplanerActions();
  const { openDialog } = useLernplanerUiActions();
  // Lies in the footer, outside the list, so it is still there to take focus after the last period
  // is removed.
  const addButton = useRef<HTMLButtonElement>(null);
  // Depends on `today` as well as on the settings. When this comes out empty, a sentence replaces
  // the list.
  const ranges = upcomingFreeRanges(settings, today);

  // The order matters: look up the neighbour, arrange for the focus, then remove. After the
  // removal the button's place in the list could no longer be read from the page.
  function remove(id: string, button: HTMLElement) {
    const findNeighbour = neighbourInList(button, id);
    // The target is passed as a function, so it can be looked up when it is needed instead of now.
    // If there is no neighbour, or the lookup finds nothing, focus goes to the add button.
    restoreFocusAfterRemoval(button, () => findNeighbour?.() ?? addButton.current);
    void removeFreeRange(id);
  }

  return (
    <Card>
      <PlannerCard
        title="Lernfreie Tage"
        meta="An diesen Tagen hast du keine Lernzeit. Deine Wochenzeiten bleiben unverändert."
      />
      <CardContent>
        {ranges.length === 0 ? (
          <p className="text-muted-foreground text-sm">Keine lernfreien Tage eingetragen.</p>
        ) : (
          <ItemGroup data-task-list variant="flush" aria-label="Lernfreie Tage">
            {ranges.map((range) => (
              <Item key={range.id} data-task-row={range.id}>
                <ItemContent>
                  <ItemTitle className="tabular-nums">{formatDayRange(range)}</ItemTitle>
                  {range.reason && <Meta>{range.reason}</Meta>}
                </ItemContent>
                <ItemActions>
                  <TooltipIconButton
                    icon={<Trash2 aria-hidden />}
                    label={`Entfernen: Zeitraum ${formatDayShort(range.from)} bis ${formatDayShort(range.to)}`}
                    tooltip="Entfernen"
                    className="text-icon hover:text-foreground"
                    data-free-range={range.id}
                    onClick={(event) => remove(range.id, event.currentTarget)}
                  />
                </ItemActions>
              </Item>
            ))}
          </ItemGroup>
        )}
      </CardContent>
      <CardFooter>
        <Button ref={addButton} variant="secondary" onClick={() => openDialog('lernfreieTage', {})}>
          <CalendarPlus aria-hidden />
          Zeitraum eintragen
        </Button>
      </CardFooter>
    </Card>
  );
}
