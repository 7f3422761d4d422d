import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';

export function GuideRailIntroCase() {
  return (
    <div className="border-border flex flex-col items-start gap-3 border-t pt-5">
      <p className="type-meta text-balance">
        Wie fühlt es sich an, einen Fall zu lösen? Probier es fünf Minuten lang aus.
      </p>
      <Button asChild variant="secondary" size="sm">
        <Link to="/library/cases/$caseId" params={{ caseId: INTRO_CASE_ID }}>
          Einführungsfall öffnen
        </Link>
      </Button>
    </div>
  );
}
