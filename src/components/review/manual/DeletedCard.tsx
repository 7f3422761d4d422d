import { Button } from '@veltrana/design-system/button';
import { ChevronLeft, ChevronRight, Trash2 } from 'lucide-react';

import { PageEmpty } from '../../page/PageEmpty';
import type { Walk } from './useWalk';

/** Stands where a card was that has gone meanwhile. */
export function DeletedCard({ walk: { canGoBack, canGoNext, goBack, goNext } }: { walk: Walk }) {
  return (
    <PageEmpty
      icon={<Trash2 />}
      title="Diese Karte wurde gelöscht"
      actions={
        <>
          <Button type="button" variant="secondary" disabled={!canGoBack} onClick={goBack}>
            <ChevronLeft aria-hidden />
            Vorherige Karte
          </Button>
          <Button type="button" disabled={!canGoNext} onClick={goNext}>
            Nächste Karte
            <ChevronRight aria-hidden />
          </Button>
        </>
      }
    >
      Die Karte gibt es nicht mehr. Blättere zur nächsten oder vorherigen Karte.
    </PageEmpty>
  );
}
