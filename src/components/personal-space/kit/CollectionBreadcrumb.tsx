/*
 * Draws a collection trail through the shared Trail, turning each crumb's link into the props of a
 * router link.
 */
import { Link } from '@tanstack/react-router';

import { Trail } from '@/components/page/Trail';
import type { CollectionCrumb } from '@/lib/personal-space/breadcrumbs';

export function CollectionBreadcrumb({ trail }: { trail: readonly CollectionCrumb[] }) {
  return (
    <Trail
      trail={trail}
      renderLink={({ label, link }) => <Link {...link}>{label}</Link>}
      levelClassName="min-w-12 shrink-2"
    />
  );
}
