import { Link, useRouter } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { ItemLink, ItemTitle } from '@veltrana/design-system/item';
import { ArrowRight, Lock } from 'lucide-react';

import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { contentPieceKind, contentPieceLink } from '@/lib/learning-paths/contentPieces';
import type { ContentPieceWithProgress } from '@/lib/learning-paths/unitProgress';

import { ContentPieceStatusBadge } from '../kit/statusBadges';

type ContentPieceRowProps = {
  piece: ContentPieceWithProgress;
  learningPathId: string;
  unitId: string | null | undefined;
  /** Whether the lesson's contents may be opened. */
  isOpen: boolean;
  /** The one thing to do next. */
  isNext: boolean;
  onStartFromPiece?: (piece: ContentPieceWithProgress) => void;
  onDeadClick?: () => void;
};

/** A content of a lesson. */
export function ContentPieceRow({
  piece,
  learningPathId,
  unitId,
  isOpen,
  isNext,
  onStartFromPiece,
  onDeadClick,
}: ContentPieceRowProps) {
  const { icon: Icon, label, tone } = contentPieceKind(piece);
  const router = useRouter();
  const startFromPiece = !isOpen && piece.id && onStartFromPiece;
  const isClosed = !isOpen && !startFromPiece;
  const statusBadge = (
    <ContentPieceStatusBadge
      kind={piece.__typename === 'Article' ? 'article' : 'case'}
      state={piece.progressState}
    />
  );

  /** The way back finds the lesson open, as the links of content pages do. */
  function nameUnit() {
    if (!unitId) return;
    void router.navigate({ to: '.', search: true, hash: unitId, replace: true });
    router.history.flush(); // or the link's own entry would take its place
  }

  return (
    // A press on what is closed only draws attention to the button that opens it.
    <li
      className="group/piece has-[[data-slot=item-link]:hover]:bg-card-hover relative flex items-center gap-3 px-4 py-3 text-sm transition-colors"
      onClick={isClosed ? onDeadClick : undefined}
    >
      <IconChip tone={isClosed ? 'neutral' : tone} size="compact" label={label}>
        <Icon />
      </IconChip>
      <div className="flex min-w-0 flex-1 flex-col gap-0.5">
        <ItemTitle className={isClosed ? 'text-muted-foreground font-normal' : undefined}>
          {isOpen && piece.id ? (
            <ItemLink asChild lines={3}>
              <Link
                {...contentPieceLink(piece, learningPathId, unitId)}
                {...firstStepsHint('learning-path-next-piece', isNext)}
                onClick={nameUnit}
              >
                {piece.title}
              </Link>
            </ItemLink>
          ) : startFromPiece ? (
            <ItemLink asChild lines={3}>
              <button type="button" onClick={() => startFromPiece(piece)}>
                {piece.title}
              </button>
            </ItemLink>
          ) : (
            piece.title
          )}
        </ItemTitle>
        <span className="text-muted-foreground text-xs">{label}</span>
      </div>
      {isOpen && isNext ? (
        <Badge variant="carmine">
          Als Nächstes
          <ArrowRight aria-hidden />
        </Badge>
      ) : isClosed && onDeadClick ? (
        <>
          <span className="group-hover/piece:hidden">{statusBadge}</span>
          <Badge solid size="lg" className="hidden group-hover/piece:inline-flex">
            <Lock aria-hidden />
            Erst starten
          </Badge>
        </>
      ) : (
        statusBadge
      )}
    </li>
  );
}
