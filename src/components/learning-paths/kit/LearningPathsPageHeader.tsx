import { Link, type LinkProps } from '@tanstack/react-router';
import type { ReactNode } from 'react';

import { SectionPageHeader } from '@/components/page/SectionPageHeader';
import { Trail } from '@/components/page/Trail';

type LearningPathsPageHeaderProps = {
  title: string;
  description: string;
  /** The way here. What has no link is the page itself. */
  breadcrumb?: readonly { label: string; link?: LinkProps }[];
  /** Beside the title. */
  badge?: ReactNode;
  action?: ReactNode;
};

export function LearningPathsPageHeader({ breadcrumb, action, ...header }: LearningPathsPageHeaderProps) {
  return (
    <SectionPageHeader
      trail={
        breadcrumb && (
          <Trail trail={breadcrumb} renderLink={({ label, link }) => <Link {...link}>{label}</Link>} />
        )
      }
      actions={action}
      {...header}
    />
  );
}
