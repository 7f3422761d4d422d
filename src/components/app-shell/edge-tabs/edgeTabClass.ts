/** The look of the small tabs that stick to the window's right edge. */
export const EDGE_TAB_CLASS = [
  'absolute right-0 flex w-full min-w-4 items-center justify-center rounded-l-lg shadow-md',
  'bg-primary text-primary-foreground transition-colors hover:bg-primary-hover active:bg-primary-active',
  'outline-ring focus-visible:outline-2 focus-visible:outline-offset-2',
].join(' ');
