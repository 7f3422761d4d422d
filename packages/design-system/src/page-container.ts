/** The page's content element, whose width decides between narrow and wide forms. */
export const APP_SHELL_PAGE_SELECTOR = '[data-slot="app-shell-page"]';

/** The theme's container widths in px at the usual size of letters, for decisions that style rules cannot take. */
export const PAGE_WIDTHS = {
  'page-sm': 592,
  'page-md': 720,
  'page-lg': 872,
  'page-xl': 1112,
  'page-2xl': 1368,
} as const;
