import { Badge } from '@veltrana/design-system/badge';
import type { Tone } from '@veltrana/design-system/tone';
import { CalendarClock, Check, Circle, Clock, type LucideIcon } from 'lucide-react';

import type { LearningPathStatus } from '@/lib/learning-paths/learningPathAreas';
import type { ContentPieceProgressState } from '@/lib/learning-paths/unitProgress';

type StatusBadgeEntry = { icon: LucideIcon; label: string; tone: Tone };

const LEARNING_PATH_STATUS_BADGES: Readonly<Record<LearningPathStatus | 'coming-soon', StatusBadgeEntry>> = {
  'coming-soon': { icon: CalendarClock, label: 'Bald verfügbar', tone: 'neutral' },
  completed: { icon: Check, label: 'Abgeschlossen', tone: 'clover' },
  'in-progress': { icon: Clock, label: 'In Bearbeitung', tone: 'slate' },
  'not-started': { icon: Circle, label: 'Nicht gestartet', tone: 'neutral' },
};

export function LearningPathStatusBadge({ status }: { status: keyof typeof LEARNING_PATH_STATUS_BADGES }) {
  return <StatusBadge {...LEARNING_PATH_STATUS_BADGES[status]} />;
}

const UNIT_STATUS_BADGES: Readonly<Record<LearningPathStatus | 'upcoming', StatusBadgeEntry>> = {
  ...LEARNING_PATH_STATUS_BADGES,
  upcoming: { icon: Circle, label: 'Offen', tone: 'neutral' },
};

export function UnitStatusBadge({ state }: { state: keyof typeof UNIT_STATUS_BADGES }) {
  return <StatusBadge {...UNIT_STATUS_BADGES[state]} />;
}

type ContentPieceStatusBadgeProps = {
  /** Rulings are solved like cases. */
  kind: 'article' | 'case';
  state: ContentPieceProgressState;
};

export function ContentPieceStatusBadge({ kind, state }: ContentPieceStatusBadgeProps) {
  switch (state) {
    case 'completed':
      return <StatusBadge icon={Check} label={kind === 'case' ? 'Gelöst' : 'Gelesen'} tone="clover" />;
    case 'in-progress':
      return <StatusBadge {...LEARNING_PATH_STATUS_BADGES['in-progress']} />;
    case 'upcoming':
      return null;
  }
}

function StatusBadge({ icon: Icon, label, tone }: StatusBadgeEntry) {
  return (
    <Badge variant={tone}>
      <Icon aria-hidden />
      {label}
    </Badge>
  );
}
