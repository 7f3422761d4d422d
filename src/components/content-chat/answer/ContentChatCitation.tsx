/*
 * Ties a citation to its place on the page: following it checks that the passage can be seen, then
 * announces the jump and scrolls there.
 */
import type { ContentChatSource } from '@veltrana/shared/content-chat/contentChat';

import { scrollToHeading } from '@/hooks/useReadingLine';
import { toast } from '@/lib/errorHandling/toast';

import { ChatCitation } from '../kit/ChatCitation';

type ContentChatCitationProps = {
  number: number;
  /** Nothing shows for a source that never came. */
  source: ContentChatSource | undefined;
  onNavigate: () => void;
};

export function ContentChatCitation({ number, source, onNavigate }: ContentChatCitationProps) {
  if (!source) return null;
  const { blockId, excerpt, part } = source;

  function follow(id: string) {
    const passage = document.getElementById(id);
    // closest starts at the passage itself, so it counts as covered whether it or something around
    // it is hidden. A passage that is not in the document gets the same message.
    if (!passage || passage.closest('[hidden]')) {
      toast.info('Diese Stelle ist noch nicht aufgedeckt. Löse zuerst die Aufgaben davor.');
      return;
    }
    // Goes first, so the caller can react before the page scrolls.
    onNavigate();
    scrollToHeading(id);
  }

  return (
    <ChatCitation
      number={number}
      excerpt={excerpt}
      part={part === 'Artikel' ? undefined : part}
      onFollow={blockId ? () => follow(blockId) : undefined}
    />
  );
}
