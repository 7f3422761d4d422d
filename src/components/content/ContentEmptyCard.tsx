/*
 * Puts an icon, a title and a sentence into a card, with a link below them if an action is given.
 */
import { Link, type LinkProps } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import type { LucideIcon } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';

type ContentEmptyCardProps = {
  /**
   * The component, not an element: the card renders it itself.
   */
  icon: LucideIcon;
  title: string;
  description: string;
  /**
   * Label and target come together, so there is no button that leads nowhere. The link itself
   * takes on the look of the button, which avoids a link nested inside a button.
   */
  action?: { label: string; link: LinkProps };
};

/** Stands where a section has no contents yet, and leads to where some can be had. */
export function ContentEmptyCard({ icon: Icon, title, description, action }: ContentEmptyCardProps) {
  return (
    <Card>
      <PageEmpty
        compact
        icon={<Icon />}
        title={title}
        titleAs="h3"
        actions={
          action && (
            <Button asChild variant="secondary" size="sm">
              <Link {...action.link}>{action.label}</Link>
            </Button>
          )
        }
      >
        {description}
      </PageEmpty>
    </Card>
  );
}
