/*
 * What a page shows where a list would be: an invitation when there is nothing yet, a compact note
 * when nothing matches, or an error with a retry. The first two share `PageEmpty`, and the last
 * turns an unknown error into a title and a text.
 */
import { SearchX } from 'lucide-react';
import type { ReactNode } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import { getErrorContent } from '@/lib/errorHandling/clientError';
import { connectionHelp } from '@/lib/errorHandling/connectionHelp';

type ForumEmptyStateProps = {
  title: string;
  text: string;
  icon: ReactNode;
  action?: ReactNode;
  footnote?: string;
};

/** In place of a list that has nothing yet. */
export function ForumEmptyState({ title, text, icon, action, footnote }: ForumEmptyStateProps) {
  return (
    <PageEmpty
      wash
      tone="mustard"
      icon={icon}
      title={title}
      actions={action}
      footer={footnote && <p className="text-muted-foreground max-w-md text-sm">{footnote}</p>}
    >
      {text}
    </PageEmpty>
  );
}

/**
 * `action` is required here, unlike in the empty state, so each caller has to offer a way on.
 */
type ForumNoMatchesProps = { title: string; text: string; action: ReactNode };

/** In place of a list that its search or filters left empty. */
export function ForumNoMatches({ title, text, action }: ForumNoMatchesProps) {
  return (
    <PageEmpty compact icon={<SearchX />} title={title} titleAs="h3" actions={action}>
      {text}
    </PageEmpty>
  );
}

type ForumLoadErrorProps = { error: unknown; onRetry: () => void; isRetrying?: boolean };

export function ForumLoadError({ error, ...retry }: ForumLoadErrorProps) {
  // The text handed over is the help for connection problems if there is one for this error, and
  // otherwise a plain request to try again.
  const { title, text } = getErrorContent(error, {
    title: 'Das konnte nicht geladen werden',
    text: connectionHelp(error) ?? 'Bitte versuche es gleich noch einmal.',
  });
  return (
    <PageError title={title} {...retry}>
      {text}
    </PageError>
  );
}
