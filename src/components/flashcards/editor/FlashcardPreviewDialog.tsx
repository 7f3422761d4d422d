import { TagBadge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogTitle,
} from '@veltrana/design-system/dialog';
import { focusPanel } from '@veltrana/design-system/focus-return';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { Pencil } from 'lucide-react';
import { useEffect } from 'react';

import { useActionAfterClosing } from '@/hooks/useActionAfterClosing';
import { useLastDefined } from '@/hooks/useLastDefined';
import { usePathname } from '@/hooks/usePathname';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';

import { FlashcardDueBadge, FlashcardLearningStateBadge, FlashcardTypeChip } from '../card/FlashcardBadges';
import { FlashcardSetsPopover } from '../card/FlashcardSetLinks';
import { ReviewCardContent } from '../view/reviewCardContent';
import { flattenSchemaSteps } from '../view/schema-helpers';

/** One card to be read, both sides at once, over whatever page. */
export function FlashcardPreviewDialog() {
  const { closePreview, previewState } = useFlashcardPreviewStore();
  const isOpen = previewState.state === 'open';
  const shown = useLastDefined(isOpen ? previewState : undefined); // while it fades

  // One of its links may have led to another page.
  const pathname = usePathname();
  useEffect(() => closePreview, [closePreview, pathname]);

  const { actAfterClosing, onCloseAutoFocus } = useActionAfterClosing();
  function edit() {
    actAfterClosing(() => shown?.onEdit?.(shown.item));
    closePreview();
  }

  return (
    <Dialog open={isOpen} onOpenChange={(opens) => !opens && closePreview()}>
      <DialogContent size="lg" onOpenAutoFocus={focusPanel} onCloseAutoFocus={onCloseAutoFocus}>
        <DialogTitle className="sr-only">Karteikarte ansehen</DialogTitle>
        <DialogDescription className="sr-only">
          Vorschau der Karteikarte mit Vorder- und Rückseite. Von hier aus kannst du in die Bearbeitung
          wechseln.
        </DialogDescription>
        {shown && <ShownCard key={shown.item.id} card={shown.item} />}
        {shown?.onEdit && (
          <DialogFooter>
            <Button type="button" onClick={edit}>
              <Pencil />
              Bearbeiten
            </Button>
          </DialogFooter>
        )}
      </DialogContent>
    </Dialog>
  );
}

function ShownCard({ card: { content, review, sets, tags } }: { card: FlashcardOverviewItem }) {
  const { answer, question } = ReviewCardContent({
    content,
    covers: 'marked',
    revealed: true,
    schemaAutoScroll: false,
    schemaStepIndex: content.type === 'schema' ? flattenSchemaSteps(content.steps).length : 0,
  });

  return (
    <>
      <div className="flex min-h-8 flex-wrap items-center gap-2 pr-16 pl-6">
        <FlashcardTypeChip type={content.type} />
        <FlashcardLearningStateBadge state={review?.state} />
        <FlashcardDueBadge due={review?.due} />
        <FlashcardSetsPopover sets={sets} />
        {tags.map((tag) => (
          <TagBadge key={tag.id} tag={tag.name} />
        ))}
      </div>
      <DialogBody>
        <div className="typeset typeset-question">{question}</div>
        {answer && <div className="border-subtle mt-6 border-t pt-6">{answer}</div>}
      </DialogBody>
    </>
  );
}
