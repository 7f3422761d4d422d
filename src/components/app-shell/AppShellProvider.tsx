/*
 * Wraps the sidebar provider with the app's storage key, the page's background and a style worked
 * out from the caller's.
 */
import { SidebarProvider } from '@veltrana/design-system/sidebar';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { APP_SIDEBAR_STORAGE_KEY } from '@/utils/shellKind';

import { offsetByRail } from './app-shell';

/** Ties the signed-in frame to the state of its section sidebar. */
export function AppShellProvider({ className, style, ...props }: ComponentProps<typeof SidebarProvider>) {
  // The remaining props come last, so a caller can replace the storage key; className and style
  // are taken out before and worked in.
  return (
    <SidebarProvider
      storageKey={APP_SIDEBAR_STORAGE_KEY}
      className={mergeClassNames('bg-page', className)}
      style={offsetByRail(style)}
      {...props}
    />
  );
}
