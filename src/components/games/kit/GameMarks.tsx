/*
 * Supplies the marks of a checked game: badges for choices, icons for single items, and a legend
 * that explains either kind. The legend draws its marks with the same two components, so the
 * explanation cannot drift from what the game shows.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Check, Minus, X } from 'lucide-react';

import type { ChoiceResult } from '@/lib/cases/selectionCardGame';

import { GameRightIcon, GameWrongIcon } from './gameResultLooks';

/**
 * A missed choice shares the tone of a wrong one; icon and label tell them apart.
 */
const CHOICE_RESULTS = {
  right: { tone: 'clover', Icon: Check, label: 'Richtig' },
  wrong: { tone: 'scarlet', Icon: X, label: 'Falsch' },
  missed: { tone: 'scarlet', Icon: Minus, label: 'Nicht gewählt' },
} as const;

export function ChoiceResultBadge({ result }: { result: ChoiceResult }) {
  const { Icon, label, tone } = CHOICE_RESULTS[result];
  return (
    <Badge variant={tone}>
      <Icon aria-hidden />
      {label}
    </Badge>
  );
}

export type ItemStatus = 'default' | 'error' | 'success';

/** Whether an item of a checked game was right. */
export function ItemStatusIcon({ status }: { status: ItemStatus }) {
  // Before checking there is nothing to tell, so no mark is drawn.
  if (status === 'default') return null;
  // The icon stands without text, so it carries a label for screen readers; in the badge it is
  // hidden, as the word is beside it.
  return status === 'success' ? (
    <GameRightIcon role="img" aria-label="Richtig" className="text-clover-icon size-5 shrink-0" />
  ) : (
    <GameWrongIcon role="img" aria-label="Falsch" className="text-scarlet-icon size-5 shrink-0" />
  );
}

/**
 * The look decides which field the items carry, a result or a status. Labels serve as React keys
 * and must differ within one legend.
 */
type GameLegendProps =
  | { look: 'badge'; items: readonly { label: string; result: ChoiceResult }[] }
  | { look: 'icon'; items: readonly { label: string; status: ItemStatus }[] };

/** What the marks of a checked game mean. */
export function GameLegend(props: GameLegendProps) {
  return (
    <ul className="text-muted-foreground flex flex-wrap gap-x-4 gap-y-2 text-sm">
      {props.look === 'badge'
        ? props.items.map(({ label, result }) => (
            <li key={label} className="flex items-center gap-2">
              <ChoiceResultBadge result={result} />
              {label}
            </li>
          ))
        : props.items.map(({ label, status }) => (
            <li key={label} className="flex items-center gap-2">
              <ItemStatusIcon status={status} />
              {label}
            </li>
          ))}
    </ul>
  );
}
