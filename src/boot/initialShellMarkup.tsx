import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import {
  Empty,
  EmptyContent,
  EmptyDescription,
  EmptyHeader,
  EmptyMedia,
  EmptyTitle,
} from '@veltrana/design-system/empty';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { SUPPORT_EMAIL } from '@veltrana/shared/support';
import { CircleAlert } from 'lucide-react';
import { renderToStaticMarkup } from 'react-dom/server';

import { FrameSkeleton } from '@/components/app-shell/skeletons/FrameSkeleton';
import {
  StandalonePage,
  StandalonePageHeader,
  StandalonePageMain,
} from '@/components/app-shell/standalone/StandalonePage';
import { VeltranaLogo } from '@/components/app-shell/VeltranaLogo';

/**
 * The document's first picture, which the build writes into the page: a skeleton for each kind of frame, of which
 * the style rules in the head show one, and what to say when the app does not start.
 */
export function renderInitialShell() {
  const content = renderToStaticMarkup(
    <>
      {(['app', 'split', 'split-xl', 'standalone'] as const).map((kind) => (
        <div key={kind} data-initial-shell-kind={kind}>
          <FrameSkeleton kind={kind} sidebar wordmark={wordmark} />
        </div>
      ))}
      <StartError />
    </>,
  );
  // The renderer puts a fetch hint for the image first; this way it is inside, and goes with the rest.
  return `<div id="initial-shell">${content}</div>`;
}

const wordmark = <img src="/veltrana-full-logo.svg" width={140} height={20} alt="" />;

/** `bootRecovery` shows it, adds the reason and gives the button its work. */
function StartError() {
  return (
    <div id="initial-error" hidden>
      <StandalonePage>
        <StandalonePageHeader>
          <VeltranaLogo
            withTitle
            svgProps={{ className: 'h-6 w-auto', role: 'img', 'aria-label': 'Veltrana' }}
          />
        </StandalonePageHeader>
        <StandalonePageMain width="medium">
          <Card>
            <Empty role="alert">
              <EmptyHeader>
                <EmptyMedia>
                  <IconChip size="lg" tone="scarlet">
                    <CircleAlert />
                  </IconChip>
                </EmptyMedia>
                <EmptyTitle asChild>
                  <h1>Fehler beim Laden</h1>
                </EmptyTitle>
                <EmptyDescription id="initial-error-message">
                  Die Veltrana App konnte nicht geladen werden. Bitte versuche es später erneut oder
                  kontaktiere unseren Support.
                </EmptyDescription>
              </EmptyHeader>
              <EmptyContent>
                <Button id="initial-error-retry" type="button">
                  Erneut versuchen
                </Button>
                <Button asChild variant="secondary">
                  <a href={`mailto:${SUPPORT_EMAIL}`}>Support kontaktieren</a>
                </Button>
              </EmptyContent>
            </Empty>
          </Card>
        </StandalonePageMain>
      </StandalonePage>
    </div>
  );
}
