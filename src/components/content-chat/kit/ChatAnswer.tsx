/*
 * Frames an answer in each of its phases: dots while nothing has come, the text with a caret while
 * it grows, and the text alone or marked as stopped afterwards. Nothing here holds state; the
 * caller picks the part and the phase.
 */
import type { ReactNode } from 'react';

type ChatAnswerProps = {
  state: 'streaming' | 'stopped' | 'done';
  /** Paragraphs and lists. */
  children: ReactNode;
};

export function ChatAnswer({ state, children }: ChatAnswerProps) {
  // While busy, assistive technology may wait with reading a text that still changes. The mark for
  // a stopped answer stays outside that element.
  return (
    <div data-slot="chat-answer" data-state={state} className="flex flex-col gap-2">
      <div aria-busy={state === 'streaming'} className="typeset wrap-anywhere">
        {children}
      </div>
      {state === 'stopped' && <p className="text-muted-foreground text-sm">Abgebrochen</p>}
    </div>
  );
}

/** Blinks behind the last word while more are to come. */
export function ChatCaret() {
  return (
    <span
      aria-hidden
      className="bg-icon ml-0.5 inline-block h-[1em] w-0.5 animate-pulse align-[-0.125em] motion-reduce:animate-none"
    />
  );
}

/**
 * Each dot starts 200 ms after the one before, which makes a wave. The delays are keys too, so
 * they must differ.
 */
const DOT_DELAYS_MS = [0, 200, 400];

export function ChatAnswerPending() {
  return (
    <div role="status" data-slot="chat-answer-pending" className="flex gap-1 py-2">
      {DOT_DELAYS_MS.map((delay) => (
        <span
          key={delay}
          aria-hidden
          style={{ animationDelay: `${delay}ms` }}
          className="bg-icon size-1.5 animate-pulse rounded-full motion-reduce:animate-none"
        />
      ))}
      <span className="sr-only">Antwort wird erstellt</span>
    </div>
  );
}
