import { part } from '@veltrana/design-system/part';

/** Floats at the end of a page while something on it waits for an answer. Give it an `aria-label`. */
export const ActionBar = part(
  'div',
  { 'data-slot': 'action-bar', role: 'region' },
  'sticky bottom-[calc(var(--app-bottom-bar-height,0px)+1rem)] z-30 flex flex-wrap items-center justify-end gap-x-3',
  'gap-y-1 rounded-[1.5rem] border bg-popover py-2 pr-2 pl-5 text-foreground shadow-xl',
  'animate-in animation-duration-200 fade-in-0 slide-in-from-bottom-4 motion-reduce:animate-none',
);

export const ActionBarText = part(
  'p',
  { 'data-slot': 'action-bar-text', 'aria-live': 'polite' },
  'min-w-25 flex-1 text-sm text-muted-foreground max-sm:text-xs',
);

export const ActionBarActions = part('div', 'action-bar-actions', 'flex shrink-0 items-center gap-2');
