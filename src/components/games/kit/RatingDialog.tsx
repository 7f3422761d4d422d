/*
 * Asks for a thumb up or down and an optional comment in a dialog. The parent decides whether it
 * is open and does the sending through onSend. The form inside keeps the chosen rating, while the
 * comment is held under commentPlace by the hook for unsaved text. A successful send closes the
 * dialog; a failed one leaves it open with what was entered.
 */
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import { Textarea } from '@veltrana/design-system/textarea';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import type { FEEDBACK_RATINGS } from '@veltrana/shared/cases/feedback';
import { ThumbsDown, ThumbsUp } from 'lucide-react';
import { type ReactNode, useState } from 'react';

import { useIsShown } from '@/hooks/useIsShown';
import { useUnsavedText } from '@/hooks/useUnsavedText';

export type FeedbackRating = (typeof FEEDBACK_RATINGS)[number];

/**
 * The satisfies clause demands an entry for each shared rating and still keeps the literal labels.
 */
export const RATING_LOOKS = {
  good: { label: 'Hilfreich', Icon: ThumbsUp },
  bad: { label: 'Nicht hilfreich', Icon: ThumbsDown },
} as const satisfies Record<FeedbackRating, unknown>;

type RatingFormProps = {
  title: string;
  description: string;
  /** Where an unfinished comment waits. */
  commentPlace: string;
  /**
   * Read when the form mounts. It is part of the form's key, so opening with 'bad' after 'good'
   * starts a fresh form with the new choice.
   */
  initialRating?: FeedbackRating;
  initialComment?: string;
  maxCommentLength?: number;
  /** Rejects when it failed; by then somebody has told why. */
  onSend: (rating: FeedbackRating, comment: string) => Promise<unknown>;
  onClose: () => void;
  /** What is rated. */
  children?: ReactNode;
};

/** Asks whether something that the AI said helped, and why. */
export function RatingDialog({ open, ...form }: RatingFormProps & { open: boolean }) {
  // Only closing is passed on, since opening is up to the parent.
  return (
    <Dialog open={open} onOpenChange={(isOpen) => !isOpen && form.onClose()}>
      <DialogContent>
        <RatingForm key={`${form.commentPlace} ${form.initialRating}`} {...form} />
      </DialogContent>
    </Dialog>
  );
}

function RatingForm({
  title,
  description,
  commentPlace,
  initialRating,
  initialComment = '',
  maxCommentLength,
  onSend,
  onClose,
  children,
}: RatingFormProps) {
  const [rating, setRating] = useState(initialRating);
  const comment = useUnsavedText(commentPlace, initialComment, { isProtected: false });
  const isShown = useIsShown();

  async function send() {
    // Without a rating nothing is sent. If saving does not succeed, the function ends here and the
    // dialog stays open.
    if (!rating || !(await comment.save((text) => onSend(rating, text)))) return;
    if (isShown.current) onClose(); // a late answer leaves alone what was opened meanwhile
  }

  return (
    <>
      <DialogIntro title={title}>{description}</DialogIntro>
      <DialogBody className="flex flex-col items-start gap-4">
        {children}
        <ToggleGroup
          type="single"
          aria-label="Bewertung"
          value={rating ?? ''}
          onValueChange={(value) => setRating(value as FeedbackRating)}
        >
          {(['good', 'bad'] as const).map((value) => {
            const { Icon, label } = RATING_LOOKS[value];
            return (
              <ToggleGroupItem
                key={value}
                value={value}
                onClick={() => {
                  // Pressing the chosen thumb again takes the rating back, and the send button is
                  // disabled once more.
                  if (value === rating) setRating(undefined);
                }}
              >
                <Icon aria-hidden />
                {label}
              </ToggleGroupItem>
            );
          })}
        </ToggleGroup>
        <Textarea
          aria-label="Kommentar"
          placeholder="Dein Kommentar (optional)"
          maxLength={maxCommentLength}
          value={comment.text}
          onChange={({ target }) => comment.write(target.value)}
        />
      </DialogBody>
      <DialogOutro cancel={{ onClick: comment.drop }}>
        <Button type="button" disabled={!rating} loading={comment.isSaving} onClick={() => void send()}>
          Senden
        </Button>
      </DialogOutro>
    </>
  );
}
