import { bringIntoSight } from '@veltrana/design-system/scroll';
import { type ReactNode, useEffect, useRef } from 'react';

import { PlainText } from '@/components/content/PlainText';

type ChatThreadProps = {
  /** Of questions. A new one comes into view; a growing answer leaves the reader alone. */
  turnCount: number;
  children: ReactNode;
};

export function ChatThread({ turnCount, children }: ChatThreadProps) {
  const endRef = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (turnCount > 0) bringIntoSight(endRef.current);
  }, [turnCount]);

  return (
    <div data-slot="chat-thread" className="flex flex-col gap-4">
      {children}
      {/* The margin is what the composer below covers. */}
      <div ref={endRef} aria-hidden className="-mt-4 scroll-mb-36" />
    </div>
  );
}

export function ChatQuestion({ children }: { children: string }) {
  return (
    <PlainText
      data-slot="chat-question"
      className="bg-muted max-w-[85%] self-end rounded-lg px-3 py-2 text-sm"
    >
      {children}
    </PlainText>
  );
}
