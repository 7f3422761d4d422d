/*
 * Draws one turn's answer: its text is parsed into paragraphs and lists, whose inline parts become
 * plain text, bold text or numbered citations. The numbers follow the order of the labels in the
 * parsed blocks, and each label leads to its source in the turn. A pending turn shows only the
 * waiting dots, and an error stands below whatever text there is.
 */
import { memo, useMemo } from 'react';

import { Notice } from '@/components/page/Notice';
import { collectCitationOrder, type ChatInline, parseChatAnswer } from '@/lib/content-chat/parseChatAnswer';
import { joinReferences } from '@/lib/content/statuteReferences';
import type { ContentChatTurn } from '@/stores/contentChat.store';

import { ChatAnswer, ChatAnswerPending, ChatCaret } from '../kit/ChatAnswer';
import { ContentChatCitation } from './ContentChatCitation';

type ContentChatAnswerProps = {
  turn: ContentChatTurn;
  /** The page is about to show a passage. */
  onNavigate: () => void;
};

/** Only the answer that is growing is read and drawn anew. */
export const ContentChatAnswer = memo(function ContentChatAnswer({
  turn,
  onNavigate,
}: ContentChatAnswerProps) {
  const { answer, error, sources, status } = turn;
  const isStreaming = status === 'streaming';
  // References are joined before parsing, so the parser sees them whole. The result is kept until
  // the text or the streaming state changes.
  const blocks = useMemo(() => parseChatAnswer(joinReferences(answer), isStreaming), [answer, isStreaming]);
  // The place in this list, plus one, is the number shown. If the order is b, then a, a citation
  // of a shows 2, and so does each later one.
  const labels = collectCitationOrder(blocks);
  // Stays below useMemo, because hooks have to run in the same order when the turn goes from
  // pending to streaming.
  if (status === 'pending') return <ChatAnswerPending />;

  const show = (inlines: readonly ChatInline[]) =>
    inlines.map((inline, index) => {
      if (inline.type === 'citation') {
        return (
          <ContentChatCitation
            key={index}
            number={labels.indexOf(inline.label) + 1}
            source={sources[inline.label]}
            onNavigate={onNavigate}
          />
        );
      }
      return inline.type === 'bold' ? <strong key={index}>{inline.text}</strong> : inline.text;
    });
  // In a last block with three list items only the third gets the caret; a list further up gets
  // none.
  const caretAfter = (isLast: boolean) => isStreaming && isLast && <ChatCaret />;

  return (
    <>
      {blocks.length > 0 && (
        <ChatAnswer state={isStreaming || status === 'stopped' ? status : 'done'}>
          {blocks.map((block, index) => {
            const isLast = index === blocks.length - 1;
            return block.type === 'paragraph' ? (
              <p key={index}>
                {show(block.inlines)}
                {caretAfter(isLast)}
              </p>
            ) : (
              <ul key={index}>
                {block.items.map((item, itemIndex) => (
                  <li key={itemIndex}>
                    {show(item)}
                    {caretAfter(isLast && itemIndex === block.items.length - 1)}
                  </li>
                ))}
              </ul>
            );
          })}
        </ChatAnswer>
      )}
      {error && <Notice variant="scarlet">{ERROR_TEXTS[error]}</Notice>}
    </>
  );
});

/**
 * The type demands a text for each kind of error, so a new kind in the store does not compile
 * without one here.
 */
const ERROR_TEXTS: Record<NonNullable<ContentChatTurn['error']>, string> = {
  failed: 'Die Antwort konnte nicht erstellt werden. Versuch es noch einmal.',
  'rate-limited': 'Du hast in der letzten Stunde sehr viele Fragen gestellt. Versuch es später noch einmal.',
};
