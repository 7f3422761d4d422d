import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { ArrowRight } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';

import { TargetIcon } from '../frame/TargetIcon';

export function FirstGoalPrompt() {
  return (
    <PageEmpty
      icon={<TargetIcon />}
      title="Lege dein erstes Lernziel an"
      actions={
        <Button asChild variant="brand">
          <Link to={LERNPLANER_PATHS.anlegen}>
            Lernziel anlegen
            <ArrowRight aria-hidden />
          </Link>
        </Button>
      }
    >
      Wähle eine Klausur oder ein anderes Ziel mit Datum, füll es mit Inhalten und sieh hier jeden Tag, was
      ansteht.
    </PageEmpty>
  );
}
