import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { Link2 } from 'lucide-react';

import { type ContentPieceType, useLinkedContentTitle } from '@/lib/flashcards/linkedContent';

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

type ContentPiece = { id: string; type: ContentPieceType };

function ContentLink({ id, type }: ContentPiece) {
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
      <Link {...getRoute({ id, type })} target="_blank">
        <Link2 aria-hidden />
        <span className="truncate">{`${LABELS[type]}: ${title}`}</span>
      </Link>
    </Button>
  );
}

function getRoute({ id, type }: ContentPiece) {
  switch (type) {
    case 'case':
      return { to: '/library/cases/$caseId', params: { caseId: id } } as const;
    case 'article':
      return { to: '/library/dictionary/$articleId', params: { articleId: id } } as const;
    case 'recentRulingCase':
      return { to: '/library/urteile/$recentRulingCaseId', params: { recentRulingCaseId: id } } as const;
  }
}
