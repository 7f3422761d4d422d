/** The look of the small tabs that stick to the window's right edge. */
export const EDGE_TAB_CLASS = [
  'fixed right-0 z-40 flex items-center justify-center rounded-l-lg shadow-md print:hidden',
  'right-scroll-bar-position', // a modal layer, which takes the scroll bar away, finds the tabs by it
  'bg-primary text-primary-foreground transition-colors hover:bg-primary-hover active:bg-primary-active',
  'outline-ring focus-visible:outline-2 focus-visible:outline-offset-2',
].join(' ');
