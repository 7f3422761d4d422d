import { IconChip } from '@veltrana/design-system/icon-chip';
import type { LernpaketArt, LernpaketDraft } from '@veltrana/shared/planner/records';
import { SquareCheck } from 'lucide-react';

import { LERNPAKET_ART_ICONS } from './packageKinds';

type LernpaketTileProps = { art: LernpaketArt; size?: 'lg' | 'md' | 'sm'; className?: string };

/** The icon of a package. */
export function LernpaketTile({ art, size = 'md', className }: LernpaketTileProps) {
  const Icon = LERNPAKET_ART_ICONS[art];
  return (
    <IconChip
      size={size === 'lg' ? 'lg' : 'default'}
      tone={art === 'lernpfad' ? 'carmine' : 'neutral'}
      className={className}
    >
      <Icon />
    </IconChip>
  );
}

/** The icon of what can be added to a goal, single events included. */
export function PackageKindIcon({ art }: Pick<LernpaketDraft, 'art'>) {
  if (art !== 'einzelaufgabe') return <LernpaketTile art={art} />;
  return (
    <IconChip>
      <SquareCheck />
    </IconChip>
  );
}
