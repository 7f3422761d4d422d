import { Kbd } from '@veltrana/design-system/kbd';
import { part } from '@veltrana/design-system/part';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Search } from 'lucide-react';
import { type ComponentProps, use } from 'react';
import { createPortal } from 'react-dom';

import { AppTitleBar, TitleBarElementContext } from './app-shell';

/** Puts controls into the window's one title bar, from wherever they belong. */
export function AppTitleBarPortal({ children, ...props }: ComponentProps<'header'>) {
  const titleBar = use(TitleBarElementContext);
  return titleBar ? createPortal(children, titleBar) : <AppTitleBar {...props}>{children}</AppTitleBar>;
}

export const AppTitleBarGroup = part('div', 'app-title-bar-group', 'flex items-center gap-0.5');

export function AppTitleBarSearch({
  shortcut,
  className,
  ...props
}: ComponentProps<'button'> & { shortcut?: string }) {
  return (
    <button
      type="button"
      data-slot="app-title-bar-search"
      className={mergeClassNames(
        'ms-auto flex h-8 w-64 items-center gap-2 rounded-full border bg-background px-3 text-sm',
        'text-muted-foreground transition-colors hover:bg-accent active:bg-accent-active',
        'outline-ring focus-visible:outline-2 focus-visible:outline-offset-2 [&_svg]:size-4 [&_svg]:shrink-0',
        className,
      )}
      {...props}
    >
      <Search aria-hidden />
      <span className="truncate">Suchen</span>
      {shortcut && <Kbd className="ms-auto">{shortcut}</Kbd>}
    </button>
  );
}
