import { Link, type LinkProps } from '@tanstack/react-router';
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
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type ComponentProps, Fragment } from 'react';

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

type LibraryBreadcrumbProps = {
  trail: readonly LibraryCrumb[];
  /** Whether the crumbs are links. Plain ones are all shown. */
  linked?: boolean;
  /** The trail ends above the page itself, so that its last crumb is a link like the others. */
  omitCurrent?: boolean;
  variant?: ComponentProps<typeof BreadcrumbList>['variant'];
  className?: string;
};

/** Keeps to one line: of a long way, the levels in the middle are in a menu. */
export function LibraryBreadcrumb({
  trail,
  linked = true,
  omitCurrent = false,
  variant,
  className,
}: LibraryBreadcrumbProps) {
  const hidden = linked && trail.length >= 4 ? trail.slice(1, -2) : [];
  const shown = trail.filter((crumb) => !hidden.includes(crumb));

  return (
    <Breadcrumb className="min-w-0">
      <BreadcrumbList variant={variant} className={mergeClassNames('flex-nowrap', className)}>
        {shown.map((crumb, index) => {
          const isLast = index === shown.length - 1;
          return (
            <Fragment key={`${crumb.href} ${crumb.label}`}>
              {/* Longer names than half a phone's width would push the page's own out of sight. */}
              <BreadcrumbItem className={isLast ? undefined : 'max-w-1/2 shrink-0'}>
                {isLast && !omitCurrent ? (
                  <BreadcrumbPage className="truncate">{crumb.label}</BreadcrumbPage>
                ) : linked ? (
                  <BreadcrumbLink asChild className="truncate">
                    <LibraryCrumbLink crumb={crumb} />
                  </BreadcrumbLink>
                ) : (
                  <span className="truncate">{crumb.label}</span>
                )}
              </BreadcrumbItem>
              {!isLast && <BreadcrumbSeparator />}
              {index === 0 && hidden.length > 0 && <HiddenCrumbs crumbs={hidden} />}
            </Fragment>
          );
        })}
      </BreadcrumbList>
    </Breadcrumb>
  );
}

function HiddenCrumbs({ crumbs }: { crumbs: readonly LibraryCrumb[] }) {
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
            {crumbs.map((crumb) => (
              <DropdownMenuItem key={`${crumb.href} ${crumb.label}`} asChild>
                <LibraryCrumbLink crumb={crumb} />
              </DropdownMenuItem>
            ))}
          </DropdownMenuContent>
        </DropdownMenu>
      </BreadcrumbItem>
      <BreadcrumbSeparator />
    </>
  );
}

type LibraryCrumbLinkProps = Omit<ComponentProps<'a'>, 'children' | 'href'> & { crumb: LibraryCrumb };

export function LibraryCrumbLink({ crumb, ...props }: LibraryCrumbLinkProps) {
  const { href, label, link } = crumb;
  const shared = { ...props, activeOptions: { exact: true }, children: label };
  return link ? <Link {...shared} {...link} /> : <Link {...shared} to={href} />;
}
