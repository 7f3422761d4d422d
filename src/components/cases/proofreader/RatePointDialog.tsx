import { RatingDialog } from '@/components/games/kit/RatingDialog';
import { useLastDefined } from '@/hooks/useLastDefined';
import { useRateLlmFeedback } from '@/lib/cases/mutations';

import { ExaminationPointCard } from './ExaminationPointCard';
import type { ExaminationPoint } from './examinationPoints';

type RatePointDialogProps = {
  feedbackId: string;
  /** Without one there is nothing to ask. */
  point: ExaminationPoint | undefined;
  onClose: () => void;
};

/** Asks whether a point helped. */
export function RatePointDialog({ feedbackId, point, onClose }: RatePointDialogProps) {
  const shown = useLastDefined(point); // while the dialog fades
  const { mutateAsync: rate } = useRateLlmFeedback();
  if (!shown) return null;

  const pruefungspunkt = JSON.stringify(shown.item);
  return (
    <RatingDialog
      open={point !== undefined}
      onClose={onClose}
      title="Feedback bewerten"
      description="War dieser Prüfungspunkt hilfreich?"
      commentPlace={`point-comment:${feedbackId}:${pruefungspunkt}`}
      onSend={(rating, comment) => rate({ feedbackId, pruefungspunkt, rating, comment })}
    >
      <div className="max-h-64 w-full shrink-0 overflow-y-auto rounded-lg border px-4 py-3">
        <ExaminationPointCard {...shown} />
      </div>
    </RatingDialog>
  );
}
