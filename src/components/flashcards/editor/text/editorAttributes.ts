/** On panels that a toolbar opens elsewhere on the page: while one has the focus, its editor counts as in use. */
export const EDITOR_POPOVER_ATTRIBUTE = 'data-editor-url-popover';
export const EDITOR_POPOVER = { [EDITOR_POPOVER_ATTRIBUTE]: '' };
