import { Link } from '@tanstack/react-router';
import {
  Card,
  CardContent,
  CardDescription,
  CardFooter,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { LucideIcon } from 'lucide-react';

import { CardWay } from './CardWay';

type FirstSemesterLinkCardProps = {
  icon: LucideIcon;
  title: string;
  description: string;
  linkLabel: string;
  to: '/forum' | '/forum/uni';
};

export function FirstSemesterLinkCard({
  icon: Icon,
  title,
  description,
  linkLabel,
  to,
}: FirstSemesterLinkCardProps) {
  return (
    <Card size="sm">
      <CardContent>
        <IconChip size="lg" tone="mustard">
          <Icon />
        </IconChip>
      </CardContent>
      <CardContent className="flex flex-col gap-1">
        <CardTitle role="heading" aria-level={4}>
          <CardLink asChild>
            <Link to={to}>{title}</Link>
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
