import { Button } from '@veltrana/design-system/button';
import { ArrowRight } from 'lucide-react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { QUILLMERE_BASE_URL } from '@/lib/appPaths';

import { StandaloneLayout } from './StandaloneLayout';
import { StatusPanel } from './StatusPanel';

const TITLE = 'Ins Quillmere umgezogen';

/** Stands at the address of a former admin page. */
export function MovedToQuillmerePage({ quillmerePath }: { quillmerePath: string }) {
  usePageTitleUpdate(TITLE);

  return (
    <StandaloneLayout width="medium">
      <StatusPanel
        icon={<ArrowRight />}
        title={TITLE}
        description={`Diese Admin-Seite gibt es in der Web-App nicht mehr. Du findest sie im Quillmere unter ${quillmerePath}.`}
        actions={
          <Button asChild>
            <a href={QUILLMERE_BASE_URL} target="_blank" rel="noreferrer">
              Quillmere (Produktion) öffnen
            </a>
          </Button>
        }
      />
    </StandaloneLayout>
  );
}
