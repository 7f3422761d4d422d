import { Popover, PopoverContent, PopoverTrigger } from '@veltrana/design-system/popover';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Info } from 'lucide-react';

import { isProduction } from '@/lib/environment';

export type CardDetails = { id: string; creatorName?: string; updatedAt: Date; versionNumber: number };

export function ReviewCardDetails({ id, creatorName, updatedAt, versionNumber }: CardDetails) {
  const details = [
    !isProduction && { label: 'ID', value: id },
    creatorName && { label: 'Ersteller', value: creatorName },
    { label: 'Version', value: versionNumber },
    { label: 'Aktualisiert', value: updatedAt.toLocaleString('de-DE') },
  ].filter((detail) => typeof detail === 'object');

  return (
    <Popover>
      <PopoverTrigger asChild>
        <TooltipIconButton icon={<Info aria-hidden />} label="Details zur Karte" />
      </PopoverTrigger>
      <PopoverContent align="end" collisionPadding={16} aria-label="Details zur Karte">
        <dl className="grid grid-cols-[auto_minmax(0,1fr)] gap-x-4 gap-y-1">
          {details.map(({ label, value }) => (
            <div key={label} className="contents">
              <dt className="text-muted-foreground">{label}</dt>
              <dd className="truncate tabular-nums">{value}</dd>
            </div>
          ))}
        </dl>
      </PopoverContent>
    </Popover>
  );
}
