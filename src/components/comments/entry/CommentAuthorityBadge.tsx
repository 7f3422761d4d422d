import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import type { CommentAuthor } from '@veltrana/shared/comments/records';
import { ExternalLink } from 'lucide-react';

/** Tells whose word has weight. Of several roles it shows the first. */
export function CommentAuthorityBadge({ author }: { author: CommentAuthor }) {
  const hasRole = (role: string) => author.roles?.some(({ identifier }) => identifier === role);

  if (hasRole('forum-legal-authority')) return <LegalAuthority author={author} />;
  if (hasRole('forum-veltrana-authority')) return <Badge>Veltrana Mitarbeiter</Badge>;
  if (hasRole('forumMod')) return <Badge>Veltrana Moderator</Badge>;
  return null;
}

function LegalAuthority({ author }: { author: CommentAuthor }) {
  const { externalAuthorityDisplayName: name, externalAuthorityUrl: url } = author;
  if (!name || !url) return <Badge variant="slate">{name || 'Juristische Autorität'}</Badge>;

  return (
    <Button asChild variant="link" size="sm">
      <a href={url.startsWith('http') ? url : `https://${url}`} target="_blank" rel="noreferrer">
        {name}
        <ExternalLink aria-hidden />
      </a>
    </Button>
  );
}
