/*
 * Lists single days that have their own learning time and lets the user remove each exception. The
 * rows come straight from the `overrides` prop and the card keeps no copy, so a removed row
 * disappears once the parent passes a list without it. Removal goes through the shared planner
 * actions.
 */
import { Card, CardContent } from '@veltrana/design-system/card';
import { Item, ItemActions, ItemContent, ItemGroup, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDayShort, formatDuration } from '@veltrana/shared/planner/formats';
import { Trash2 } from 'lucide-react';

import { restoreFocusAfterRemoval } from '../frame/focusReturn';
import { PlannerCard } from '../kit/PlannerCard';
import { useLernplanerActions } from '../kit/useLernplanerActions';

/**
 * `day` also serves as the React key, so a day may occur only once. Zero minutes is a valid
 * exception and reads "Keine Lernzeit".
 */
type DayOverridesCardProps = { overrides: readonly { day: Day; minutes: number }[] };

export function DayOverridesCard({ overrides }: DayOverridesCardProps) {
  const { setDayOverride } = useLernplanerActions();
  return (
    <Card>
      <PlannerCard title="Tagesausnahmen" meta="Einzelne Tage mit eigener Lernzeit." />
      <CardContent>
        <ItemGroup variant="flush" aria-label="Tagesausnahmen">
          {overrides.map(({ day, minutes }) => (
            <Item key={day}>
              <ItemContent>
                <ItemTitle className="tabular-nums">{formatDayShort(day)}</ItemTitle>
                <Meta>{minutes > 0 ? formatDuration(minutes) : 'Keine Lernzeit'}</Meta>
              </ItemContent>
              <ItemActions>
                <TooltipIconButton
                  icon={<Trash2 aria-hidden />}
                  label={`Entfernen: Ausnahme am ${formatDayShort(day)}`}
                  tooltip="Entfernen"
                  className="text-icon hover:text-foreground"
                  onClick={(event) => {
                    // Has to run while the button is still in the page: the removal takes its row
                    // away, and keyboard focus would be lost with it.
                    restoreFocusAfterRemoval(event.currentTarget);
                    // `null` takes the exception away, whereas 0 would be a day without learning
                    // time.
                    void setDayOverride(day, null);
                  }}
                />
              </ItemActions>
            </Item>
          ))}
        </ItemGroup>
      </CardContent>
    </Card>
  );
}
