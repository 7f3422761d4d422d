/*
 * Picks one of three labels for an award from its completion and its publication state.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Check, Clock, Lock } from 'lucide-react';

import type { UserBadge } from '@/lib/dashboard/queries';

/** Whether an award is earned, can be, or will be one day. */
export function BadgeStatus({ badge }: { badge: Pick<UserBadge, 'isCompleted' | 'publicationState'> }) {
  // Goes first, so an earned award shows as earned even if its state is coming-soon.
  if (badge.isCompleted) {
    return (
      <Badge variant="clover" className="mt-1">
        <Check aria-hidden />
        Freigeschaltet
      </Badge>
    );
  }
  // Every other publication state ends up as "Offen" with the lock.
  const isComingSoon = badge.publicationState === 'coming-soon';
  const Icon = isComingSoon ? Clock : Lock;
  return (
    <Badge className="mt-1">
      <Icon aria-hidden />
      {isComingSoon ? 'Bald verfügbar' : 'Offen'}
    </Badge>
  );
}
