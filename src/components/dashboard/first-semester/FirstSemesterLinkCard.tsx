/*
 * Draws a card with an icon, a title and a description that leads to one place. The title holds
 * the only link.
 */
import { Link, type LinkProps } from '@tanstack/react-router';
import {
  Card,
  CardContent,
  CardDescription,
  CardFooter,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { Tone } from '@veltrana/design-system/tone';
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

import { CardWay } from './CardWay';

type FirstSemesterLinkCardProps = {
  icon: LucideIcon;
  tone?: Tone;
  title: string;
  description: ReactNode;
  linkLabel: string;
  /**
   * Holds the router's own link props, so a route with parameters needs its params in here as
   * well.
   */
  link: LinkProps;
};

export function FirstSemesterLinkCard({
  icon: Icon,
  tone,
  title,
  description,
  linkLabel,
  link,
}: FirstSemesterLinkCardProps) {
  // CardWay is hidden from screen readers, so the link is announced by its title, and linkLabel is
  // only seen. The heading has level 4 because the blocks around it use level 3. The automatic top
  // margin keeps the footer at the bottom when cards in a row differ in height.
  return (
    <Card size="sm">
      <CardContent>
        <IconChip size="lg" tone={tone}>
          <Icon />
        </IconChip>
      </CardContent>
      <CardContent className="flex flex-col gap-1">
        <CardTitle role="heading" aria-level={4} className="hyphens-auto">
          <CardLink asChild>
            <Link {...link}>{title}</Link>
          </CardLink>
        </CardTitle>
        <CardDescription>{description}</CardDescription>
      </CardContent>
      <CardFooter className="mt-auto">
        <CardWay>{linkLabel}</CardWay>
      </CardFooter>
    </Card>
  );
}
