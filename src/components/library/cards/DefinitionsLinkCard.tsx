import { Link } from '@tanstack/react-router';
import { Card, CardContent, CardDescription, CardLink, CardTitle } from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { ChevronRight } from 'lucide-react';

import { CALLOUT_TYPES } from '@/components/content/Callout';
import { definitionsPath } from '@/lib/library/definitions';
import { libraryPath } from '@/lib/library/libraryPaths';

type DefinitionsLinkCardProps = {
  /** Without any, there is no card. */
  count?: number;
  /** Whose definitions they are. */
  scopeName: string;
  placeId: string;
};

const DefinitionIcon = CALLOUT_TYPES.definition.icon;
const numberFormat = new Intl.NumberFormat('de-DE');

export function DefinitionsLinkCard({ count = 0, scopeName, placeId }: DefinitionsLinkCardProps) {
  if (count === 0) return null;
  return (
    <Card size="xs">
      <CardContent className="flex items-center gap-3">
        <IconChip size="compact" tone="mustard">
          <DefinitionIcon />
        </IconChip>
        <div className="min-w-0 flex-1">
          <CardTitle variant="compact">
            <CardLink asChild>
              <Link to={libraryPath(definitionsPath(placeId))}>{`Definitionen ${scopeName}`}</Link>
            </CardLink>
          </CardTitle>
          <CardDescription>
            {`${numberFormat.format(count)} ${count === 1 ? 'Begriff' : 'Begriffe'} zum Nachschlagen, von A bis Z`}
          </CardDescription>
        </div>
        <ChevronRight aria-hidden className="text-icon size-4 shrink-0" />
      </CardContent>
    </Card>
  );
}
