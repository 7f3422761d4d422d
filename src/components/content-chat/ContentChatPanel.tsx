/*
 * Runs the chat about one article or case: it shows the suggestions until there is a first turn,
 * then the thread, with the composer below either of them. Typed and suggested questions both go
 * through askOrExplain, which sends them or, before the notice is accepted, parks them in
 * pendingQuestion and so opens the dialog. The turns live in the store under the content's id and
 * the draft under a place made from it, while this component holds only the acceptance and the
 * parked question.
 */
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  CONTENT_CHAT_QUESTION_MAX_LENGTH,
  CONTENT_CHAT_QUESTION_MIN_LENGTH,
  type ContentChatRequest,
} from '@veltrana/shared/content-chat/contentChat';
import { Sparkles } from 'lucide-react';
import { Fragment, useRef, useState } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { useUnsavedText } from '@/hooks/useUnsavedText';
import { useUserDetails } from '@/hooks/useUserDetails';
import { useMarkContentChatNoticeAsAccepted } from '@/lib/content-chat/mutations';
import { questionPlace, useContentChatActions, useContentChatTurns } from '@/stores/contentChat.store';

import { ContentChatAnswer } from './answer/ContentChatAnswer';
import { ContentChatNoticeDialog } from './ContentChatNoticeDialog';
import { ChatComposer } from './kit/ChatComposer';
import { ChatSuggestions } from './kit/ChatSuggestions';
import { ChatQuestion, ChatThread } from './kit/ChatThread';

type ContentChatPanelProps = Pick<ContentChatRequest, 'contentPieceId' | 'contentPieceType'> & {
  /** The page is about to show a passage. */
  onNavigate: () => void;
  /** In the drawer, or in the column beside the text. */
  surface: 'page' | 'popover';
};

const NOUNS = { article: 'Artikel', case: 'Fall' };

/**
 * They are sent as they stand, so each must reach the minimum length of a question, or choosing it
 * does nothing.
 */
const SUGGESTIONS = {
  article: ['Fass den Artikel kurz zusammen', 'Gib mir ein Beispiel', 'Erklär mir den wichtigsten Begriff'],
  case: [
    'Worum geht es in dem Fall?',
    'Welche Anspruchsgrundlagen werden geprüft?',
    'Gib mir ein ähnliches Beispiel',
  ],
};

/** Below the field, down to the edge of what scrolls around the chat, no answer shows. */
const GROUNDS = {
  page: 'bg-page -bottom-2 -mb-2 pb-2',
  popover: 'bg-popover -bottom-5 -mb-5 pb-5',
};

/** Answers questions about the content in front of the reader, from its text alone. */
export function ContentChatPanel({
  contentPieceId,
  contentPieceType,
  onNavigate,
  surface,
}: ContentChatPanelProps) {
  const turns = useContentChatTurns(contentPieceId);
  const draft = useUnsavedText(questionPlace(contentPieceId), '', { isProtected: false });
  const { ask, stop } = useContentChatActions();
  // Busy lasts from the sent question to the end of its answer, including the wait before the
  // first word. Meanwhile no other question goes out and the composer offers to stop.
  const isBusy = turns.some(({ status }) => status === 'pending' || status === 'streaming');
  const fieldRef = useRef<HTMLTextAreaElement>(null);
  const noun = NOUNS[contentPieceType];

  const { userDetails } = useUserDetails();
  const markAsAccepted = useMarkContentChatNoticeAsAccepted();
  // Counts at once, so that the next question does not bring the notice back while the user
  // details still lack the acceptance.
  const [hasJustAccepted, setHasJustAccepted] = useState(false);
  /** Waits for the notice. */
  const [pendingQuestion, setPendingQuestion] = useState<string | null>(null);
  // User details that have not come yet count as not accepted, so the notice rather shows once too
  // often than not at all.
  const hasAccepted = hasJustAccepted || userDetails?.hasSeenGrouped.hasAcceptedContentChatNotice === true;

  // Both ways of asking end here. The composer has checked typed text already, but a suggestion
  // comes unchecked.
  function askOrExplain(text: string) {
    const question = text.trim();
    // Measured without the spaces around it, so a field full of blanks sends nothing.
    if (question.length < CONTENT_CHAT_QUESTION_MIN_LENGTH || isBusy) return;
    if (hasAccepted) send(question);
    else setPendingQuestion(question);
  }

  // The parked question is still readable after it was set to null, because the state of this
  // render does not change under the running function. That is why send gets it and the dialog
  // closes all the same.
  function accept() {
    setHasJustAccepted(true);
    setPendingQuestion(null);
    markAsAccepted.mutate();
    if (pendingQuestion) send(pendingQuestion);
  }

  function send(question: string) {
    // The question is already trimmed, so the draft has to be trimmed for the comparison too. With
    // "Was ist" in the field, choosing "Gib mir ein Beispiel" keeps the draft; sending " Was ist
    // das? " from the field clears it.
    if (question === draft.text.trim()) draft.drop(); // a suggestion leaves what is being written
    ask({ contentPieceId, contentPieceType, question });
    goOnWriting();
  }

  /** The suggestions go with the first question, and the button that stops an answer with it: the focus must not. */
  function goOnWriting() {
    // Focus would bring up the on-screen keyboard over the answer on a touch device. Elsewhere
    // preventScroll keeps the browser from jumping to the field, as ChatThread moves the view
    // itself.
    if (!isTouchWithoutKeyboard()) fieldRef.current?.focus({ preventScroll: true });
  }

  return (
    <div className="flex grow flex-col gap-4">
      {turns.length === 0 ? (
        <div className="flex flex-col gap-2">
          <PageEmpty compact icon={<Sparkles />} title={`Frag die KI zu diesem ${noun}`} titleAs="h3">
            Sie antwortet nur aus dem Text und zeigt dir die Stellen, auf die sie sich stützt.
          </PageEmpty>
          <ChatSuggestions suggestions={SUGGESTIONS[contentPieceType]} onChoose={askOrExplain} />
        </div>
      ) : (
        <ChatThread turnCount={turns.length}>
          {turns.map((turn) => (
            <Fragment key={turn.id}>
              <ChatQuestion>{turn.question}</ChatQuestion>
              <ContentChatAnswer turn={turn} onNavigate={onNavigate} />
            </Fragment>
          ))}
        </ChatThread>
      )}
      <div className={mergeClassNames(turns.length > 0 && ['sticky mt-auto pt-2', GROUNDS[surface]])}>
        <ChatComposer
          ref={fieldRef}
          value={draft.text}
          onValueChange={draft.write}
          onSubmit={() => askOrExplain(draft.text)}
          onStop={() => {
            stop();
            goOnWriting();
          }}
          isStreaming={isBusy}
          label={`Frage zu diesem ${noun}`}
          placeholder={turns.length === 0 ? 'Stell eine Frage …' : 'Stell eine Folgefrage …'}
          minLength={CONTENT_CHAT_QUESTION_MIN_LENGTH}
          maxLength={CONTENT_CHAT_QUESTION_MAX_LENGTH}
          notice="KI kann Fehler machen. Prüf die Antworten an den zitierten Stellen."
          surface={surface}
        />
      </div>
      <ContentChatNoticeDialog
        open={pendingQuestion !== null}
        noun={noun}
        onAccept={accept}
        onClose={() => setPendingQuestion(null)}
      />
    </div>
  );
}
