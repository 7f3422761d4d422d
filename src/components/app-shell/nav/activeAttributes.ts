export type ActiveState = { isActive?: boolean };

/** Marks the entry whose page is open: styles go by the first, screen readers by the second. */
export function activeAttributes(isActive: boolean) {
  return { 'data-active': isActive, 'aria-current': isActive ? ('page' as const) : undefined };
}
