/** The look of the small tabs that stick to the window's right edge. */
export const EDGE_TAB_CLASS = [
  'fixed right-0 z-40 flex items-center justify-center rounded-l-lg shadow-md',
  'bg-primary text-primary-foreground hover:bg-primary-hover active:bg-primary-active',
  'outline-ring focus-visible:outline-2 focus-visible:outline-offset-2',
].join(' ');
