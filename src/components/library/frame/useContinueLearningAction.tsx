import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Play } from 'lucide-react';
import type { ReactNode } from 'react';

import type { LibraryItem } from '@/lib/library/catalog';
import { getItemRoute } from '@/lib/library/libraryPaths';

import { ProgressStatusBadge } from '../table/ProgressStatusBadge';

/** What a page's header offers for its contents: the next one or, when all are done, the word for it. */
export function useContinueLearningAction(items: readonly LibraryItem[]): {
  action?: ReactNode;
  badge?: ReactNode;
} {
  const next =
    items.find(({ status }) => status === 'in-progress') ?? items.find(({ status }) => status === 'open');
  if (next) {
    return {
      action: (
        <Button asChild>
          <Link {...getItemRoute(next)}>
            <Play />
            Weiterlernen
          </Link>
        </Button>
      ),
    };
  }
  return items.length > 0 ? { badge: <ProgressStatusBadge status="completed" /> } : {};
}
