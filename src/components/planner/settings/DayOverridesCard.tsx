import { Card, CardContent } from '@veltrana/design-system/card';
import { Item, ItemActions, ItemContent, ItemGroup, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDayShort, formatDuration } from '@veltrana/shared/planner/formats';
import { Trash2 } from 'lucide-react';

import { restoreFocusAfterRemoval } from '../frame/focusReturn';
import { PlannerCard } from '../kit/PlannerCard';
import { TooltipButton } from '../kit/TooltipButton';
import { useLernplanerActions } from '../kit/useLernplanerActions';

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
                <TooltipButton
                  variant="ghost"
                  size="icon-sm"
                  className="text-icon hover:text-foreground"
                  tooltip="Entfernen"
                  onClick={(event) => {
                    restoreFocusAfterRemoval(event.currentTarget);
                    void setDayOverride(day, null);
                  }}
                >
                  <Trash2 aria-hidden />
                  <span className="sr-only">Entfernen: Ausnahme am {formatDayShort(day)}</span>
                </TooltipButton>
              </ItemActions>
            </Item>
          ))}
        </ItemGroup>
      </CardContent>
    </Card>
  );
}
