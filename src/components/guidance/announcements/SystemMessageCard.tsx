import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { useId, useState } from 'react';

import { CaisyImageV2 } from '@/components/content/rich-text/CaisyImageV2';
import { CaisyLink } from '@/components/content/rich-text/CaisyLink';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';
import { isSomebodyWriting } from '@/lib/guidance/attention';
import { useMarkSystemMessageAsSeen } from '@/lib/guidance/mutations';
import type { SystemMessage } from '@/lib/guidance/queries';
import { useAttentionGrant } from '@/stores/attentionArbiter.store';

import { useShouldShowSystemMessages } from './useShouldShowSystemMessages';

/** Leads through the messages, one at a time. */
export function SystemMessageCard({ systemMessages }: { systemMessages: readonly SystemMessage[] }) {
  // The list loses each message that was read. Who reads on keeps the place in the one that the card came with.
  const [listed, setListed] = useState<readonly SystemMessage[]>();
  const messages = listed ?? systemMessages;
  const [index, setIndex] = useState(0);
  const [isClosed, setIsClosed] = useState(false);
  const titleId = useId();
  const { mutate: markAsSeen } = useMarkSystemMessageAsSeen();

  const message = messages[index];
  const shouldShow = useShouldShowSystemMessages();
  const isGranted = useAttentionGrant('system-message', message !== undefined && !isClosed && shouldShow);
  if (isGranted && !listed) setListed(systemMessages);
  if (!message || !isGranted) return null;

  const { content, ctaTitle, ctaUrl, id, image, title } = message;
  const isLast = index === messages.length - 1;

  function markCurrentAsSeen() {
    if (id) markAsSeen({ messageId: id });
  }

  function goOn() {
    markCurrentAsSeen();
    if (isLast) setIsClosed(true);
    else setIndex(index + 1);
  }

  function followLink() {
    markCurrentAsSeen();
    setIsClosed(true);
  }

  return (
    <>
      <div className="bg-overlay animate-in fade-in-0 fixed inset-0 z-40 motion-reduce:animate-none" />
      <section
        ref={holdFocus}
        tabIndex={-1}
        data-testid="system-message-card"
        aria-labelledby={titleId}
        className={CARD_CLASSES}
      >
        <div key={index} className="min-h-0 overflow-y-auto overscroll-contain">
          {image?.src && (
            <CaisyImageV2 caisyAsset={image} alt="Vorschaubild" sizes="500px" priority useBlurPlaceholder />
          )}
          <div className="space-y-3 px-6 pt-6">
            <h2 id={titleId} className="font-serif text-xl font-bold text-balance">
              {title}
            </h2>
            <CaisyRichtext data={{ json: content }} />
          </div>
        </div>
        <footer className="flex flex-wrap items-center gap-2 px-6 pt-4 pb-6">
          {messages.length > 1 && (
            <span className="text-muted-foreground text-sm tabular-nums">
              {index + 1} / {messages.length}
            </span>
          )}
          <div className="ml-auto flex max-w-full flex-wrap justify-end gap-2">
            <Button variant="subtle" value={index} onClick={goOn}>
              {isLast ? 'Schließen' : 'Weiter'}
            </Button>
            {ctaTitle && ctaUrl && (
              <Button asChild className="h-auto min-h-10 py-1.5 whitespace-normal" onClick={followLink}>
                <CaisyLink url={ctaUrl}>{ctaTitle}</CaisyLink>
              </Button>
            )}
          </div>
        </footer>
      </section>
    </>
  );
}

/** It keeps the pointer from the page, so the keyboard comes to it, too, and goes back when it has gone. */
function holdFocus(card: HTMLElement | null) {
  const { activeElement: before } = document;
  if (!card || isSomebodyWriting()) return;
  card.focus({ preventScroll: true });
  return () => {
    if (before instanceof HTMLElement && card.contains(document.activeElement))
      before.focus({ preventScroll: true });
  };
}

// Between the phone's bars, which stay in use.
const CARD_CLASSES = mergeClassNames(
  'fixed inset-x-0 bottom-(--app-bottom-bar-height,0px) z-40 flex flex-col overflow-hidden outline-none',
  'max-h-[min(88dvh,calc(100dvh-var(--app-top-bar-height,0px)-var(--app-bottom-bar-height,0px)-1rem))]',
  'rounded-t-xl bg-popover text-foreground shadow-xl',
  'md:right-6 md:bottom-[calc(var(--app-bottom-bar-height,0px)+1.5rem)] md:left-auto md:w-[500px] md:rounded-xl',
  'animate-in fade-in-0 max-md:slide-in-from-bottom md:zoom-in-95 motion-reduce:animate-none',
);
