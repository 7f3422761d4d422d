import type { ComponentProps } from 'react';

import { CommentComposer } from '@/components/comments/CommentComposer';

type ForumComposerProps = Omit<
  ComponentProps<typeof CommentComposer>,
  'clearOnSuccess' | 'initialContent' | 'isSubmitting' | 'tools'
> & { clearAfterSubmit?: boolean; initialValue?: string; isPending: boolean };

/** Writes answers, replies and what becomes of them. */
export function ForumComposer({
  clearAfterSubmit = false,
  initialValue,
  isPending,
  ...composer
}: ForumComposerProps) {
  return (
    <CommentComposer
      {...composer}
      tools="forum"
      clearOnSuccess={clearAfterSubmit}
      initialContent={initialValue}
      isSubmitting={isPending}
    />
  );
}
