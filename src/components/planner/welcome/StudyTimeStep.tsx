import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import type { LernzeitValue } from '@veltrana/shared/planner/studyTimes';
import { ArrowLeft, ArrowRight } from 'lucide-react';

import { LernzeitEditor } from '../forms/LernzeitEditor';
import { StepActions } from '../forms/StepActions';
import { LernplanerPageHeader } from '../frame/LernplanerPageHeader';

type StudyTimeStepProps = {
  lernzeiten: LernzeitValue;
  saving: boolean;
  onChange: (lernzeiten: LernzeitValue) => void;
  onBack: () => void;
  onFinish: () => void;
};

export function StudyTimeStep({ lernzeiten, saving, onChange, onBack, onFinish }: StudyTimeStepProps) {
  return (
    <>
      <LernplanerPageHeader
        sidebarButton={false}
        eyebrow="Einrichtung"
        title="Wann möchtest du lernen?"
        description="Deine Lerntage und deine Lernzeit gelten für alle Lernziele. Du kannst sie jederzeit in den Planeinstellungen ändern."
      />
      <Card>
        <CardContent>
          <LernzeitEditor value={lernzeiten} onChange={onChange} />
        </CardContent>
      </Card>
      <StepActions
        start={
          <Button type="button" variant="subtle" onClick={onBack}>
            <ArrowLeft aria-hidden />
            Zurück
          </Button>
        }
      >
        <Button
          type="button"
          disabled={lernzeiten.learnDays.length === 0}
          loading={saving}
          onClick={onFinish}
        >
          Erstes Lernziel anlegen
          <ArrowRight aria-hidden />
        </Button>
      </StepActions>
    </>
  );
}
