import { Badge } from '@veltrana/design-system/badge';
import type { GameOption } from '@veltrana/shared/cases/games';

export function GameOptionLabel({ option: { correctAnswer, label } }: { option: GameOption }) {
  return (
    <span className="flex min-w-0 flex-1 items-center justify-between gap-3">
      <span className="truncate" title={label}>
        {label}
      </span>
      <Badge variant={correctAnswer ? 'clover' : 'scarlet'}>{correctAnswer ? 'correct' : 'wrong'}</Badge>
    </span>
  );
}
