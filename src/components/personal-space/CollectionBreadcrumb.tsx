/*
 * Draws the way to a collection as one line of links that ends in the current place as plain text.
 * A trail of four or more crumbs is split in two: the first and the last two stay in the line, and
 * the rest go into a menu after the first.
 */
import { Link } from '@tanstack/react-router';
import {
  Breadcrumb,
  BreadcrumbEllipsis,
  BreadcrumbItem,
  BreadcrumbLink,
  BreadcrumbList,
  BreadcrumbPage,
  BreadcrumbSeparator,
} from '@veltrana/design-system/breadcrumb';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Fragment } from 'react';

import type { CollectionCrumb } from '@/lib/personal-space/breadcrumbs';

/** Keeps to one line: of a long way, the levels in the middle are in a menu. */
export function CollectionBreadcrumb({ trail }: { trail: readonly CollectionCrumb[] }) {
  // Of A, B, C, D, E this takes B and C, and the line reads A, menu, D, E; of four crumbs only the
  // second is hidden.
  const hidden = trail.length >= 4 ? trail.slice(1, -2) : [];
  // Compares the crumb objects themselves, which works because `slice` hands on the same ones.
  const shown = trail.filter((crumb) => !hidden.includes(crumb));

  return (
    <Breadcrumb className="min-w-0">
      <BreadcrumbList className="flex-nowrap">
        {shown.map(({ id, label, link }, index) => (
          <Fragment key={id}>
            {index > 0 && <BreadcrumbSeparator />}
            {index === 1 && hidden.length > 0 && <HiddenCrumbs crumbs={hidden} />}
            <BreadcrumbItem className={index === 0 ? 'shrink-0' : index < shown.length - 1 ? 'shrink-2' : ''}>
              {index < shown.length - 1 ? (
                <BreadcrumbLink asChild className="truncate">
                  <Link {...link}>{label}</Link>
                </BreadcrumbLink>
              ) : (
                <BreadcrumbPage className="truncate">{label}</BreadcrumbPage>
              )}
            </BreadcrumbItem>
          </Fragment>
        ))}
      </BreadcrumbList>
    </Breadcrumb>
  );
}

/**
 * Stands after the separator that precedes the second visible crumb, so it brings one of its own
 * to part the menu from that crumb.
 */
function HiddenCrumbs({ crumbs }: { crumbs: readonly CollectionCrumb[] }) {
  return (
    <>
      <BreadcrumbItem className="shrink-0">
        <DropdownMenu>
          <DropdownMenuTrigger
            aria-label="Weitere Ebenen"
            className="outline-ring hover:text-foreground rounded-sm transition-colors focus-visible:outline-2"
          >
            <BreadcrumbEllipsis />
          </DropdownMenuTrigger>
          <DropdownMenuContent align="start">
            {crumbs.map(({ id, label, link }) => (
              <DropdownMenuItem key={id} asChild>
                <Link {...link}>{label}</Link>
              </DropdownMenuItem>
            ))}
          </DropdownMenuContent>
        </DropdownMenu>
      </BreadcrumbItem>
      <BreadcrumbSeparator />
    </>
  );
}
