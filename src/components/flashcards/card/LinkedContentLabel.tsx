import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { Link2 } from 'lucide-react';

import { type ContentPieceType, useLinkedContentTitle } from '@/lib/flashcards/linkedContent';
import { getContentRoute } from '@/lib/library/libraryPaths';

type LinkedContentLabelProps = Pick<FlashcardOverviewItem, 'contentPieceId' | 'contentPieceType'>;

const LABELS = {
  case: 'Verknüpfter Fall',
  article: 'Verknüpfter Artikel',
  recentRulingCase: 'Verknüpfter Inhalt',
};

/** What a card was made from. */
export function LinkedContentLabel({ contentPieceId: id, contentPieceType: type }: LinkedContentLabelProps) {
  return id && type && <ContentLink id={id} type={type} />;
}

function ContentLink({ id, type }: { id: string; type: ContentPieceType }) {
  const title = useLinkedContentTitle(id, type);
  if (title === undefined) return null;
  if (title === null) {
    return <span className="text-muted-foreground text-sm">{`${LABELS[type]} nicht gefunden`}</span>;
  }
  return (
    <Button
      asChild
      variant="link"
      size="sm"
      className="text-muted-foreground hover:text-foreground z-10 max-w-full min-w-0 font-normal no-underline hover:underline"
    >
      <Link {...getContentRoute(type === 'recentRulingCase' ? 'recentRuling' : type, id)} target="_blank">
        <Link2 aria-hidden />
        <span className="truncate">
          {/* On phones the title needs the room, and the icon says it too. */}
          <span className="max-sm:sr-only">{LABELS[type]}: </span>
          {title}
        </span>
      </Link>
    </Button>
  );
}
