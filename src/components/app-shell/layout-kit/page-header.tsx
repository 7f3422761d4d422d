import { part } from '@veltrana/design-system/part';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { joinReferences } from '@/lib/content/statuteReferences';

export function PageHeader({
  divider = true,
  className,
  ...props
}: ComponentProps<'header'> & { divider?: boolean }) {
  return (
    <header
      data-slot="page-header"
      className={mergeClassNames(
        'group/page-header @container/page-header flex flex-wrap items-start gap-4',
        divider && 'border-b pb-6',
        className,
      )}
      {...props}
    />
  );
}

/** Back button and sidebar button. They stand level with the title, whatever comes above it. */
export const PageHeaderNav = part(
  'div',
  'page-header-nav',
  'mt-1 flex items-center gap-2 transition-[margin] duration-200 ease-linear empty:hidden',
  'motion-reduce:transition-none',
  'group-has-[[data-slot=breadcrumb],[data-slot=page-header-eyebrow]]/page-header:mt-7',
  'has-[>[data-slot=app-shell-sidebar-button][data-state=hidden]:only-child]:-mr-4',
  // Its icon, not its invisible edge, lines up with what stands below.
  'has-[>[data-slot=app-shell-sidebar-button]:not([data-state=hidden])]:-ml-2',
);

/** Actions stand beside it only as long as its title need not break within words. */
export const PageHeaderContent = part(
  'div',
  'page-header-content',
  'flex min-w-0 flex-1 flex-col gap-1 sm:basis-72',
);

/** As high as a breadcrumb, so that the title stays where it is from page to page. */
export const PageHeaderEyebrow = part('p', 'page-header-eyebrow', 'type-eyebrow leading-5');

export function PageHeaderTitle({
  badge,
  className,
  children,
  ...props
}: ComponentProps<'h1'> & { badge?: ReactNode }) {
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
      <h1
        data-slot="page-header-title"
        className={mergeClassNames(
          'min-h-[1lh] min-w-0 type-page-title text-balance hyphens-auto wrap-break-word',
          className,
        )}
        {...props}
      >
        {typeof children === 'string' ? withSoftHyphens(joinReferences(children)) : children}
      </h1>
      {badge}
    </div>
  );
}

export const PageHeaderDescription = part('p', 'page-header-description', 'max-w-[48rem] type-meta');

export function PageHeaderActions({
  phone = 'beside',
  className,
  ...props
}: ComponentProps<'div'> & {
  /** Where the actions stand while the header is narrow. */
  phone?: 'beside' | 'below';
}) {
  return (
    <div
      data-slot="page-header-actions"
      data-phone={phone}
      className={mergeClassNames(
        'flex items-center gap-2 self-center',
        phone === 'below' && 'w-full @page-sm/page-header:w-auto',
        className,
      )}
      {...props}
    />
  );
}
