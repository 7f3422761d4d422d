import { Link, type LinkProps } from '@tanstack/react-router';
import type { ComponentProps } from 'react';

import { Trail } from '@/components/page/Trail';
import type { ShelfSegment } from '@/lib/library/kinds';
import { libraryPath } from '@/lib/library/libraryPaths';
import { LIBRARY_SHELVES } from '@/lib/library/shelves';

export type LibraryCrumb = {
  label: string;
  href: string;
  /** Leads to a route with its parameters, instead of `href`. */
  link?: LinkProps;
};

/** The way to a place, from the library's first page. */
export function withLibraryCrumb(crumbs: readonly LibraryCrumb[]): LibraryCrumb[] {
  return [{ href: '/library', label: 'Bibliothek' }, ...crumbs];
}

/** The way to a place of a shelf. */
export function withShelfCrumbs(segment: ShelfSegment, { name, slug }: { name: string; slug: string }) {
  return withLibraryCrumb([
    { label: LIBRARY_SHELVES[segment].title, href: libraryPath(segment) },
    { label: name, href: libraryPath(`${segment}/${slug}`) },
  ]);
}

type LibraryBreadcrumbProps = Omit<
  ComponentProps<typeof Trail<LibraryCrumb>>,
  'levelClassName' | 'renderLink'
> & {
  /** Whether the crumbs are links. */
  linked?: boolean;
};

export function LibraryBreadcrumb({ linked = true, ...trail }: LibraryBreadcrumbProps) {
  return <Trail renderLink={linked ? (crumb) => <LibraryCrumbLink crumb={crumb} /> : undefined} {...trail} />;
}

type LibraryCrumbLinkProps = Omit<ComponentProps<'a'>, 'children' | 'href'> & { crumb: LibraryCrumb };

export function LibraryCrumbLink({ crumb, ...props }: LibraryCrumbLinkProps) {
  const { href, label, link } = crumb;
  const shared = { ...props, activeOptions: { exact: true }, children: label };
  return link ? <Link {...shared} {...link} /> : <Link {...shared} to={href} />;
}
