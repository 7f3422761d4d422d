/*
 * Renders a group of three buttons that step a period back, return to today or step forward. It
 * holds no state: the parent owns the shown period, supplies the labels for the two arrows and
 * moves the period in the callbacks.
 */
import { Button } from '@veltrana/design-system/button';
import { ButtonGroup } from '@veltrana/design-system/button-group';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { ChevronLeft, ChevronRight } from 'lucide-react';

type StepNavProps = {
  backLabel: string;
  nextLabel: string;
  onBack: () => void;
  onToday: () => void;
  onNext: () => void;
};

/** Goes through days, weeks or months. */
export function StepNav({ backLabel, nextLabel, onBack, onToday, onNext }: StepNavProps) {
  return (
    <ButtonGroup aria-label="Zeitraum wechseln">
      <StepNavButton direction="back" label={backLabel} onClick={onBack} />
      <Button type="button" variant="subtle" size="sm" onClick={onToday}>
        Heute
      </Button>
      <StepNavButton direction="next" label={nextLabel} onClick={onNext} />
    </ButtonGroup>
  );
}

type StepNavButtonProps = { direction: 'back' | 'next'; label: string; onClick: () => void };

function StepNavButton({ direction, label, onClick }: StepNavButtonProps) {
  // The icon is hidden from assistive technology, so `label` has to name the step on its own.
  const Icon = direction === 'back' ? ChevronLeft : ChevronRight;
  return <TooltipIconButton variant="subtle" icon={<Icon aria-hidden />} label={label} onClick={onClick} />;
}
