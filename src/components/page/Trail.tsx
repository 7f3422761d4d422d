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
import { type ComponentProps, Fragment, type ReactElement } from 'react';

type TrailProps<Crumb> = {
  trail: readonly Crumb[];
  /** The link has to pass on the properties it is given. Without one, the crumbs are plain and all shown. */
  renderLink?: (crumb: Crumb) => ReactElement;
  /** The trail ends above the page itself, so that its last crumb is a link like the others. */
  omitCurrent?: boolean;
  /** How the levels between the first and the last share the line. */
  levelClassName?: string;
  variant?: ComponentProps<typeof BreadcrumbList>['variant'];
  className?: string;
};

/** Keeps to one line: of a long way, the levels in the middle are in a menu. */
export function Trail<Crumb extends { label: string }>({
  trail,
  renderLink,
  omitCurrent = false,
  levelClassName,
  variant,
  className,
}: TrailProps<Crumb>) {
  const hidden = renderLink && trail.length >= 4 ? trail.slice(1, -2) : [];
  const shown = trail.filter((crumb) => !hidden.includes(crumb));

  return (
    <Breadcrumb className="min-w-0">
      <BreadcrumbList variant={variant} className={mergeClassNames('flex-nowrap', className)}>
        {shown.map((crumb, index) => {
          const isLast = index === shown.length - 1;
          return (
            <Fragment key={index}>
              {/* Longer names than half a phone's width would push the page's own out of sight. */}
              <BreadcrumbItem
                className={mergeClassNames(
                  !isLast && 'max-w-1/2 shrink-0',
                  !isLast && index > 0 && levelClassName,
                )}
              >
                {isLast && !omitCurrent ? (
                  <BreadcrumbPage className="truncate">{crumb.label}</BreadcrumbPage>
                ) : renderLink ? (
                  // Cut off at the side only: above and below, a finger's target reaches beyond the text.
                  <BreadcrumbLink
                    asChild
                    className="overflow-x-clip text-ellipsis whitespace-nowrap"
                    {...UPWARD_LINK}
                  >
                    {renderLink(crumb)}
                  </BreadcrumbLink>
                ) : (
                  <span className="truncate">{crumb.label}</span>
                )}
              </BreadcrumbItem>
              {!isLast && <BreadcrumbSeparator />}
              {index === 0 && renderLink && hidden.length > 0 && (
                <HiddenLevels links={hidden.map(renderLink)} />
              )}
            </Fragment>
          );
        })}
      </BreadcrumbList>
    </Breadcrumb>
  );
}

/** For the router's link inside: what lies above the current page is not called current as well. */
const UPWARD_LINK = { activeOptions: { exact: true } };

function HiddenLevels({ links }: { links: readonly ReactElement[] }) {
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
            {links.map((link, index) => (
              <DropdownMenuItem key={index} asChild {...UPWARD_LINK}>
                {link}
              </DropdownMenuItem>
            ))}
          </DropdownMenuContent>
        </DropdownMenu>
      </BreadcrumbItem>
      <BreadcrumbSeparator />
    </>
  );
}
