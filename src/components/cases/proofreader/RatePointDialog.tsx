import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@veltrana/design-system/dialog';
import { useState } from 'react';

import { type FeedbackRating, RatingFields } from '@/components/games/kit/RatingFields';
import { useUnsavedText } from '@/hooks/useUnsavedText';
import { useRateLlmFeedback } from '@/lib/cases/mutations';

import { ExaminationPointCard } from './ExaminationPointCard';
import type { ExaminationPoint } from './examinationPoints';

type RatePointDialogProps = {
  feedbackId: string;
  /** Stays while the dialog fades. */
  point: ExaminationPoint | undefined;
  open: boolean;
  onClose: () => void;
};

/** Asks whether a point helped. A new `key` starts it afresh. */
export function RatePointDialog({ feedbackId, point, open, onClose }: RatePointDialogProps) {
  const [rating, setRating] = useState<FeedbackRating | null>(null);
  const pruefungspunkt = JSON.stringify(point?.item);
  const comment = useUnsavedText(`point-comment:${feedbackId}:${pruefungspunkt}`, '', { isProtected: false });
  const { isPending, mutateAsync } = useRateLlmFeedback();
  if (!point) return null;

  function send() {
    if (!rating) return;
    void comment.save((text) =>
      mutateAsync({ feedbackId, pruefungspunkt, rating, comment: text }, { onSuccess: onClose }),
    );
  }
  function cancel() {
    comment.drop();
    onClose();
  }

  return (
    <Dialog open={open} onOpenChange={(isOpen) => !isOpen && onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Feedback bewerten</DialogTitle>
          <DialogDescription>War dieser Prüfungspunkt hilfreich?</DialogDescription>
        </DialogHeader>
        <DialogBody className="flex flex-col gap-4">
          <div className="max-h-64 shrink-0 overflow-y-auto rounded-lg border px-4 py-3">
            <ExaminationPointCard {...point} />
          </div>
          <RatingFields
            rating={rating}
            onRatingChange={setRating}
            comment={comment.text}
            onCommentChange={comment.write}
          />
        </DialogBody>
        <DialogFooter>
          <Button type="button" variant="subtle" onClick={cancel}>
            Abbrechen
          </Button>
          <Button type="button" disabled={!rating} loading={isPending} onClick={send}>
            Senden
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
