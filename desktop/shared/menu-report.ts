import type { DesktopMenuReport } from '@/lib/desktop/channels';

/** What the page reports for the menus, or null for anything else that arrives. */
export function readMenuReport(value: unknown): DesktopMenuReport | null {
  if (typeof value !== 'object' || value === null) return null;
  const { canGoBack, canGoForward, count, type } = value as Record<string, unknown>;

  if (type === 'history' && typeof canGoBack === 'boolean' && typeof canGoForward === 'boolean') {
    return { type, canGoBack, canGoForward };
  }
  if (type === 'due-flashcards' && (count === null || isCount(count))) return { type, count };
  return null;
}

function isCount(value: unknown): value is number {
  return Number.isSafeInteger(value) && Number(value) >= 0;
}
